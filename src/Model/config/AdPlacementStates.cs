/*
 * Ties each kind of player record to the configuration class by which its base class finds the
 * settings. Records derived from CooldownAdState inherit their time check; the bank's record works
 * out its own pause from the number of adverts watched.
 */
using Newtonsoft.Json;

namespace model.config;

public sealed class LivesRestorePlacementState : ADPlacementState<LivesRestorePlacementData>;

public sealed class DailyBonusMagicTimeAdState : ADPlacementState<DailyBonusAdData>;

public sealed class Match3ExitAdState : ADPlacementState<Match3ExitAdData>;

public sealed class CompleteLevelMagicTimeAdState : CooldownAdState<CompleteLevelMagicTimeAdData>;

public sealed class OrganizerAdState : CooldownAdState<OrganizerAdData>;

public sealed class QuitLevelAdState : CooldownAdState<QuitLevelAdData>
{
    string? _shownLevelKey;

    /// <summary>Three places share one kind of configuration.</summary>
    public override QuitLevelAdData? GetModel() => systemModel.ADConfig.Placements.Find(placement => placement.Type == Type) as QuitLevelAdData;

    /// <summary>Remembers the level for which an advert was shown, because each level gets only one.</summary>
    public void SetShownLevelKey(string? levelKey) => _shownLevelKey = levelKey;

    /// <summary>
    /// Null equals null, so a null key counts as the same level until a level has been remembered.
    /// </summary>
    public bool IsSameLevelKey(string? levelKey) => _shownLevelKey == levelKey;
}

public sealed class BankAdPlacementState : ADPlacementState<BankAdPlacementData>
{
    /// <summary>Local server time in seconds.</summary>
    [JsonIgnore] public int NextAvailableTime => LastWatchTime + (GetModel() is { } model ? GetPause(model) : 0);

    public bool IsAvailableByTime() => GetModel() != null && HasPassed(NextAvailableTime);

    /// <summary>
    /// With a MultiplicityNumber of 3, totals of 3 and 6 give the long pause, 4 and 5 the standard
    /// one. A total of 0 also gives the long pause; a MultiplicityNumber of 0 turns it off and
    /// avoids dividing by zero.
    /// </summary>
    int GetPause(BankAdPlacementData model) =>
        model.MultiplicityNumber != 0 && TotalWatchedCount % model.MultiplicityNumber == 0 ? model.LongPause : model.StandardPause;
}
