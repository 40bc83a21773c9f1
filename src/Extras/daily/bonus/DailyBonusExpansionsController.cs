using content;
using model.config;
using model.content;

namespace daily.bonus;

/// <summary>Keeps the pictures of the daily bonus until the player has received all of it.</summary>
public sealed class DailyBonusExpansionsController : BaseAutoLoader, IExpansionsLoader
{
    static DailyBonusModel Model => SystemModel.DailyBonus;

    public void Init(bool isMetaOff) => BaseInit(isMetaOff);
    public IReadOnlyList<ResourceGroup> GetPackToUpdate() => [];

    protected override void DownloadRequiredPacks()
    {
        if (User.dailyBonusData.lastBonusDay < Model.days.Count && Level >= Model.levelToLoadResourceGroup) DownloadRequiredPacks([Model.resourceGroup]);
    }
}
