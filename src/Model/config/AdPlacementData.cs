using MessagePack;

namespace model.config;

/// <summary>When a place offers an advert.</summary>
[MessagePackObject]
[Union(0, typeof(LivesRestorePlacementData))]
[Union(1, typeof(BankAdPlacementData))]
[Union(2, typeof(CompleteLevelMagicTimeAdData))]
[Union(3, typeof(DailyBonusAdData))]
[Union(4, typeof(QuitLevelAdData))]
[Union(5, typeof(Match3ExitAdData))]
[Union(6, typeof(OrganizerAdData))]
public abstract class AdPlacementData
{
    /// <summary>Minimum completed level.</summary>
    [Key(0)] public int MinLevel;

    [Key(1)] public AdPaymentCondition ActivePayment;

    /// <summary>Days since the player's first day.</summary>
    [Key(2)] public int ActiveAfterDays;

    /// <summary>Negative for no limit.</summary>
    [Key(3)] public int DayWatchLimit;

    [Key(4)] public bool PlacementActive;
    [Key(5)] public AdPlacementType Type;
    [Key(6)] public string PlacementName = "Default";
    [Key(7)] public AdType AdType;

    /// <summary>Creates the player's record for this place.</summary>
    public abstract ADPlacementState CreateDefaultState();
}

/// <summary>Who sees adverts: everyone, players who have paid, or those who never have.</summary>
public enum AdPaymentCondition
{
    None = 0,
    Yes = 1,
    No = 2,
}

public enum AdPlacementType
{
    LivesRestore = 0,
    BankPack = 1,
    CompleteLevelMagicTime = 2,
    DailyBonus = 3,
    QuitLevel = 4,
    QuitLevelMiddle = 5,
    QuitLevelHigh = 6,
    Match3Exit = 7,
    Organizer = 8,
}

public enum AdType
{
    Rewarded = 0,
    OfferWall = 1,
    Interstitial = 2,
    Banner = 3,
}
