using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>Rows of ducks: most of them hide something, one does not. Each find leads to the next row.</summary>
[MessagePackObject]
public sealed class FunnyDucksEventModel : BaseLocalEventModel
{
    /// <summary>Very small probabilities must not cause an endless loop.</summary>
    const int MaxDraws = 1000;

    [Key(20)] public List<FunnyDucksStepModel> Steps = [];

    /// <summary>Coins for passing the last row.</summary>
    [Key(21)] public int GrandPrize;

    [Key(22)] public int FreeTryCooldown;

    /// <summary>Price of every try after the first.</summary>
    [Key(23)] public FunnyDuckSavePrice? PaidTryCost;

    /// <summary>Prices for continuing after a duck that hid nothing: the first time, the second time and so on.</summary>
    [Key(24)] public List<FunnyDuckSavePrice> SavePrices = [];

    /// <summary>Number of free continuations.</summary>
    [Key(25)] public int AvailableFailsCount;

    /// <summary>Draws the finds of a row. Returns fewer if the row does not have enough.</summary>
    public List<IReward> GenerateRandomRewards(int step, int count)
    {
        var possible = GetChances(step);
        var drawn = possible;
        for (int draw = 0; draw < MaxDraws; draw++)
        {
            drawn = possible.FindAll(chance => Chance.Play.Next(100) < chance.ProbabilityPercent);
            if (drawn.Count >= Math.Min(count, possible.Count)) break;
            drawn = possible;
        }
        drawn.Shuffle();
        return [.. drawn.Take(count).Select(chance => chance.Reward!.rewards[0])];
    }

    /// <summary>Returns all possible finds of a row.</summary>
    public List<IReward> GetPossibleRewards(int step) => GetChances(step).ConvertAll(static chance => chance.Reward!.rewards[0]);

    /// <summary>Returns how valuable the finds of a row are.</summary>
    public FunnyDucksStepType GetStepType(int step) => GetRange(step)?.Type ?? default;

    FunnyDucksStepModel? GetRange(int step) => Steps.Find(range => range.IndexMin <= step && step <= range.IndexMax);

    List<FunnyDucksProbability> GetChances(int step) => GetRange(step)?.RewardProbabilities
        .FindAll(static chance => chance is { ProbabilityPercent: > 0, Reward.rewards.Count: > 0 }) ?? [];
}

/// <summary>A range of rows, counted from 0.</summary>
[MessagePackObject]
public sealed class FunnyDucksStepModel : BaseModel
{
    [Key(0)] public int IndexMin;

    /// <summary>The last row of the range.</summary>
    [Key(1)] public int IndexMax;

    [Key(2)] public FunnyDucksStepType Type;
    [Key(3)] public List<FunnyDucksProbability> RewardProbabilities = [];
}

[MessagePackObject]
public sealed class FunnyDucksProbability
{
    [Key(0)] public int ProbabilityPercent;

    /// <summary>Only its first item is used.</summary>
    [Key(1)] public RewardModel? Reward;
}

[MessagePackObject]
public sealed class FunnyDuckSavePrice : ItemPrice;

/// <summary>How valuable a row is.</summary>
public enum FunnyDucksStepType
{
    Common = 0,
    Rare = 1,
    Legendary = 2,
    Mythical = 3,
    Ancient = 4,
}
