using model.content;

namespace events.treasurehunt;

/// <summary>What a level has brought to the treasure hunt.</summary>
/// <param name="PreviousStep">Where the player was before.</param>
/// <param name="ReachedRewards">What the steps have paid that the level has completed.</param>
public sealed record TreasureHuntMTParameters(int PreviousStep, int PreviousGoalsCount, int CollectedGoalsCount, IReadOnlyList<IReward> ReachedRewards);
