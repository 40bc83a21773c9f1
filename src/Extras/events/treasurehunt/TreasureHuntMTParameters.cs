using model.content;

namespace events.treasurehunt;

/// <summary>The result of a level for the treasure hunt.</summary>
/// <param name="PreviousStep">The player's previous step.</param>
/// <param name="ReachedRewards">The rewards of the steps that the level has completed.</param>
public sealed record TreasureHuntMTParameters(int PreviousStep, int PreviousGoalsCount, int CollectedGoalsCount, IReadOnlyList<IReward> ReachedRewards);
