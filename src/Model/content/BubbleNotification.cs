using MessagePack;

namespace model.content;

/// <summary>Something that a character may say on a certain occasion.</summary>
[MessagePackObject]
public sealed class BubbleNotification
{
    [Key(0)] public BubbleModel BubbleModel = new();

    /// <summary>Its weight when one of several is chosen at random.</summary>
    [Key(1)] public int Weight;

    [Key(2)] public BubbleNotificationType Type;
    [Key(3)] public string Id = "";

    /// <summary>Milliseconds before it may be said again.</summary>
    [Key(4)] public long Countdown;

    /// <summary>The task that must be completed first, since the remark is about what it builds; empty for none.</summary>
    [Key(5)] public string AfterQuest = "";
}

public enum BubbleNotificationType
{
    Finish12 = 0,
    Lead = 1,
    LossLead = 2,
    PrizeOvertaken = 3,
    Overtake = 4,
    LeadWaiting = 5,
    PrizeWaiting = 6,
    NotPrizeWaiting = 7,
    FallBehind = 8,
    Left2Level = 9,
    Left1Level = 10,
    FirstFinish = 11,
    RaceNotRunning = 12,
    RewardWaiting = 13,
    LocationComplete = 14,
    LevelLose = 15,
    LevelHardLose = 16,
    LevelSuperHardLose = 17,
    LevelWin = 18,
    LevelHardWin = 19,
    LevelSuperHardWin = 20,
    LevelBonusWin = 21,
    LevelChallengeWin = 22,
    LevelWinLastMove = 23,
    MetaWaiting = 24,
    QuestStar = 25,
    TournamentMul = 26,
}
