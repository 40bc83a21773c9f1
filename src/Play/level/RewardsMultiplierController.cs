using core;
using hud;
using model.config;
using model.user;

namespace level;

/// <summary>What the points that a level brings to events are multiplied by.</summary>
public sealed class RewardsMultiplierController : BaseController, IDisposable
{
    /// <summary>Counts for the whole level, though its time may run out meanwhile.</summary>
    int _savedMultiplierForMatch3 = 1;

    public RewardsMultiplierController() => SystemController.LoaderController.Showing += SaveForLevel;

    static RewardsMultiplierUserData Data => SystemController.User.rewardsMultiplierUserData;

    /// <summary>The icons of events show the points of the level multiplied.</summary>
    public void Init() => Features.Get<HUDMagicTimeController>().HudMtComplete += () => _savedMultiplierForMatch3 = 1;

    /// <summary>Whether any multiplier of points runs at the moment.</summary>
    public bool HaveLimited() => Data.HaveAny();

    /// <summary>Milliseconds for which the highest multiplier still runs; 0 without one.</summary>
    public long GetRemainingTime() => HaveLimited() ? Data.GetMax().Time : 0;

    /// <summary>The highest multiplier that has been presented to the player and still runs; 1 without one.</summary>
    public int GetOnlyMultiplier() => HaveLimited()
        ? Data.Multipliers.Where(static entry => entry.Value.GetDelayedEndlessValue() > 0).Select(static entry => entry.Key).Append(1).Max()
        : _savedMultiplierForMatch3;

    /// <summary>Hard levels count for more.</summary>
    public int GetMultiplierWithDifficult() =>
        SystemModel.Balance.GetEventsRewardMultiplierByDifficult(Features.Get<StartLevelController>().GetLevelDifficult())
            * GetOnlyMultiplier();

    /// <summary>The player has given the level up.</summary>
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
