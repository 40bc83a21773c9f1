using core;
using hud;
using model.config;
using model.user;

namespace level;

/// <summary>Multiplies the event points of levels for a limited time.</summary>
public sealed class RewardsMultiplierController : BaseController, IDisposable
{
    /// <summary>Applies to the whole level, even if the time runs out during it.</summary>
    int _savedMultiplierForMatch3 = 1;

    public RewardsMultiplierController() => SystemController.LoaderController.Showing += SaveForLevel;

    static RewardsMultiplierUserData Data => SystemController.User.rewardsMultiplierUserData;

    /// <summary>Keeps the multiplier until the icons have shown the multiplied points.</summary>
    public void Init() => Features.Get<HUDMagicTimeController>().HudMtComplete += () => _savedMultiplierForMatch3 = 1;

    /// <summary>Whether any multiplier is active.</summary>
    public bool HaveLimited() => Data.HaveAny();

    /// <summary>Returns the remaining milliseconds of the highest multiplier, or 0.</summary>
    public long GetRemainingTime() => HaveLimited() ? Data.GetMax().Time : 0;

    /// <summary>Returns the highest active multiplier that the player has already seen, or 1.</summary>
    public int GetOnlyMultiplier() => HaveLimited()
        ? Data.Multipliers.Where(static entry => entry.Value.GetDelayedEndlessValue() > 0).Select(static entry => entry.Key).Append(1).Max()
        : _savedMultiplierForMatch3;

    /// <summary>Returns the multiplier including the difficulty of the level.</summary>
    public int GetMultiplierWithDifficult() =>
        SystemModel.Balance.GetEventsRewardMultiplierByDifficult(Features.Get<StartLevelController>().GetLevelDifficult())
            * GetOnlyMultiplier();

    /// <summary>Restores the multiplier of a win that is only counted at the next start.</summary>
    public void SaveForWin(int multiplier) => _savedMultiplierForMatch3 = multiplier;

    /// <summary>Called when the player gives up the level.</summary>
    public void TryToDropSaved()
    {
        if (!HaveLimited()) _savedMultiplierForMatch3 = 1;
    }

    public void Dispose() => SystemController.LoaderController.Showing -= SaveForLevel;

    void SaveForLevel(Scene scene)
    {
        if (scene == Scene.Match3 && HaveLimited()) _savedMultiplierForMatch3 = GetOnlyMultiplier();
    }
}
