using MessagePack;
using model.content;

namespace model.config;

[MessagePackObject]
public sealed class LivesRestorePlacementData : AdPlacementData
{
    public override ADPlacementState CreateDefaultState() => new LivesRestorePlacementState { Type = AdPlacementType.LivesRestore };
}

/// <summary>A free pack of the shop. After a certain number of adverts the pause is longer.</summary>
[MessagePackObject]
public sealed class BankAdPlacementData : AdPlacementData
{
    [Key(8)] public BankGoods? BankGoods;

    /// <summary>Seconds.</summary>
    [Key(9)] public int StandardPause;

    /// <summary>Seconds.</summary>
    [Key(10)] public int LongPause;

    [Key(11)] public int MultiplicityNumber;

    public override ADPlacementState CreateDefaultState() => new BankAdPlacementState { Type = AdPlacementType.BankPack };
}

[MessagePackObject]
public sealed class CompleteLevelMagicTimeAdData : AdPlacementData, IAdCooldown
{
    [Key(8)] public int Cooldown { get; set; }
    [Key(9)] public List<int> LevelDifficulties = [];

    public override ADPlacementState CreateDefaultState() =>
        new CompleteLevelMagicTimeAdState { Type = AdPlacementType.CompleteLevelMagicTime };
}

[MessagePackObject]
public sealed class DailyBonusAdData : AdPlacementData
{
    public override ADPlacementState CreateDefaultState() => new DailyBonusMagicTimeAdState { Type = AdPlacementType.DailyBonus };
}

/// <summary>Extra moves when a level is about to be lost. There are three such places for levels of increasing difficulty.</summary>
[MessagePackObject]
public sealed class QuitLevelAdData : AdPlacementData, IAdCooldown
{
    [Key(8)] public int Moves;
    [Key(9)] public int Cooldown { get; set; }

    public override ADPlacementState CreateDefaultState() => new QuitLevelAdState { Type = Type };
}

[MessagePackObject]
public sealed class Match3ExitAdData : AdPlacementData
{
    public override ADPlacementState CreateDefaultState() => new Match3ExitAdState { Type = AdPlacementType.Match3Exit };
}

[MessagePackObject]
public sealed class OrganizerAdData : AdPlacementData, IAdCooldown
{
    [Key(8)] public RewardModel? RewardModel;
    [Key(9)] public int Cooldown { get; set; }

    public override ADPlacementState CreateDefaultState() => new OrganizerAdState { Type = AdPlacementType.Organizer };
}

/// <summary>A place with a minimum time between two adverts.</summary>
public interface IAdCooldown
{
    int Cooldown { get; }
}
