using MessagePack;

namespace model.config;

/// <summary>Costs and payments of levels. Difficulty 1 is hard, 2 very hard, all others are easy.</summary>
[MessagePackObject]
public sealed class BalanceModel : BaseModel
{
    /// <summary>Extra moves for each purchase within an attempt; the last one repeats.</summary>
    [Key(0)] public List<MovesPurchaseModel> MovesPrices = [];

    /// <summary>Levels start without a start window until this many are completed.</summary>
    [Key(1)] public int Match3LevelWithoutStartWindow;

    [Key(2)] public int SimpleLevelReward;
    [Key(3)] public int HardLevelReward;
    [Key(4)] public int ExtraHardLevelReward;

    /// <summary>Factors for the points of a won level in events.</summary>
    [Key(5)] public int EventsRewardMultiplierByWinEasyLevel = 1;
    [Key(6)] public int EventsRewardMultiplierByWinHardLevel = 1;
    [Key(7)] public int EventsRewardMultiplierByWinExtraHardLevel = 1;

    /// <summary>Additional moves per purchase in later attempts at a level.</summary>
    [Key(9)] public List<AdditionalMovesByAttempt> AdditionalMovesByAttempts = [];

    /// <summary>Coins for each special piece and each remaining move when a level is won.</summary>
    [Key(10)] public int CoinsForFly = 1;
    [Key(11)] public int CoinsForLinear = 1;
    [Key(12)] public int CoinsForBomb = 1;
    [Key(13)] public int CoinsForMulti = 1;
    [Key(14)] public int CoinsForMoves = 1;

    /// <summary>Returns the moves listed for the attempt, or else the most of any earlier one.</summary>
    public int GetAdditionalMovesByAttempt(int attempt)
    {
        if (AdditionalMovesByAttempts.Find(entry => entry.Attempt == attempt) is { } exact) return exact.Moves;
        return AdditionalMovesByAttempts.Where(entry => entry.Attempt < attempt).Select(entry => entry.Moves).Append(0).Max();
    }

    /// <summary>Coins for a won level.</summary>
    public int GetLevelReward(int levelDifficult) => levelDifficult switch
    {
        0 => SimpleLevelReward,
        1 => HardLevelReward,
        2 => ExtraHardLevelReward,
        _ => 0,
    };

    public int GetEventsRewardMultiplierByDifficult(int levelDifficult) => levelDifficult switch
    {
        1 => EventsRewardMultiplierByWinHardLevel,
        2 => EventsRewardMultiplierByWinExtraHardLevel,
        _ => EventsRewardMultiplierByWinEasyLevel,
    };

    /// <summary>Whether every way to earn coins in a level pays something.</summary>
    public bool CanGetBaseRewardForLevel() => !new[]
    {
        CoinsForMoves, CoinsForFly, CoinsForLinear, CoinsForBomb, CoinsForMulti, SimpleLevelReward, HardLevelReward, ExtraHardLevelReward,
    }.Contains(0);
}

[MessagePackObject]
public sealed class AdditionalMovesByAttempt : BaseModel
{
    [Key(0)] public int Attempt;
    [Key(1)] public int Moves;
}
