/*
 * Grants help for a number of levels and offers it as one of the difficulty sources that Runtime
 * compares at the start of an attempt. Purchases, a return after some days, repeated attempts and
 * other features fill the counter in the user data through AddHelpFromSource. CheckForHelp has to
 * run before Runtime chooses, because it clears the flag that Activated sets. A completed level
 * then takes one off the counter, if help was active in it.
 */
using System.Globalization;
using analytics;
using core;
using level.kinds;
using model.config;
using model.content;
using model.user;
using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>Makes a number of levels easier for players who fail repeatedly, return after some days or have bought something.</summary>
public sealed class LevelDifficultController : BaseController, ICanAdjustMatch3Difficult, IAddToStatistics, IDisposable
{
    const string SourceName = "LuckyDay";

    readonly UserData _user = SystemController.User;
    bool _isActive;

    public LevelDifficultController()
    {
        _user.gameData!.MaxCompletedMatch3LevelChanged += UseHelp;
        _user.statisticData.NewPurchase += HelpBuyer;
        if (Model.available) StatisticController.SendActionsEvent("level_difficult", "init");
        // Counts full periods of 24 hours, not calendar days: with a setting of 1, a return after
        // 23 hours brings nothing. A time of 0 is skipped, as it would look like decades of
        // absence.
        if (_user.statisticData.lastActivityTime is var last and > 0 && Model.available
            && DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(last) >= TimeSpan.FromDays(Model.helpForNextDayDayCount))
            AddHelpFromSource("by_enter");
    }

    static LevelDifficultModel Model => SystemModel.LevelDifficultModel;

    UserLevelDifficultData Data => _user.userLevelDifficultData;

    /// <summary>Whether it helps in this attempt.</summary>
    public bool IsActive() => _isActive;

    public bool IsAvailable() => Model.available && !VersionUtility.IsMetaOffVersion()
        && _user.LevelData is { isBonus: false, tutorial: null } level && !Model.blockerMechanics.Exists(level.HasMechanic);

    /// <summary>Returns for how many levels help lasts, which depends on the player's segment.</summary>
    public int GetLevelCountForHelp()
    {
        var (counts, segment) = (Model.levelCountForHelpForAttemptsBySegment, _user.segmentationData.levelSegment);
        // A segment outside the list gets the first count. An empty list gives 0, and
        // AddHelpFromSource then does nothing.
        return segment >= 0 && segment < counts.Count ? counts[segment] : counts.FirstOrDefault();
    }

    /// <summary>Starts to help with the next levels. Help does not add up.</summary>
    /// <param name="source">Its name in statistics.</param>
    public void AddHelpFromSource(string source)
    {
        int count = GetLevelCountForHelp();
        // Refills the counter instead of adding to it: with a count of 5, 2 remaining levels
        // become 5, not 7.
        if (!Model.available || Data.helpForLevelCount >= count) return;
        Data.helpForLevelCount = count;
        Report("activate_help_until_level", count, source);
    }

    /// <summary>Decides whether to help, from the number of earlier attempts.</summary>
    public void CheckForHelp()
    {
        StatisticController.SendActionsEvent("level_difficult", "deactivate");
        _isActive = false;
        if (TestSwitches.Current.ForceActivate || !IsAvailable()) return;
        // A negative threshold turns this source off. With a threshold of 3, help starts once
        // LevelAttempts is 3.
        if (Model.GetAttempt(_user.LevelData!.planDifficult) is var needed and >= 0 && _user.gameData!.LevelAttempts >= needed)
            AddHelpFromSource("by_attempts");
    }

    public bool CanAdjust() => TestSwitches.Current.ForceActivate || IsAvailable() && Data.helpForLevelCount > 0 && LevelKind.Current.HasHelp;

    public string GetSourceName() => TestSwitches.Current.ForceActivate ? "LuckyDayCheat" : SourceName;

    /// <summary>
    /// Looks up the priority by the constant, so the cheat name in GetSourceName does not change
    /// it.
    /// </summary>
    public (Adjustment Adjustment, int Priority) GetAdjustmentAndPriority() => (SystemModel.Match3Levels.LuckyDayAdjustment, Runtime.GetPriority(SourceName));

    /// <summary>
    /// Runtime calls this only on the source it has chosen, so being able to adjust does not yet
    /// count as help.
    /// </summary>
    public void Activated()
    {
        _isActive = true;
        Report("activated", Data.helpForLevelCount);
    }

    void IAddToStatistics.AddTo(BaseStatisticEvent one)
    {
        if (one is ExtendedStatisticEventWithLevelData played) played.is_lucky = _isActive ? 1 : 0;
    }

    public void Dispose()
    {
        _user.gameData!.MaxCompletedMatch3LevelChanged -= UseHelp;
        _user.statisticData.NewPurchase -= HelpBuyer;
    }

    void HelpBuyer() => AddHelpFromSource("purchase");

    void UseHelp(int before, int after)
    {
        // Forced help can be active with an empty counter, so the check for more than 0 keeps it
        // from going negative.
        if (_isActive && IsAvailable() && Data.helpForLevelCount > 0) Data.helpForLevelCount--;
    }

    static void Report(string action, int levels, string source = "") =>
        StatisticController.SendActionsEvent("level_difficult", action, levels.ToString(CultureInfo.InvariantCulture), source);
}
