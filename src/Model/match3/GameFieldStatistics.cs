namespace match3.model;

/// <summary>How an attempt went, by the number of moves spent.</summary>
public sealed class GameFieldStatistics
{
    public enum MoveType
    {
        Match = 0,
        CreateSpec = 1,
        ActivateSpec = 2,
        MergeSpec = 3,
    }

    /// <summary>Value of the board in percent of what it was worth at the start.</summary>
    public Dictionary<int, float> FieldValues { get; } = [];

    /// <summary>What is left of the first four goals.</summary>
    public Dictionary<int, (int goal1, int goal2, int goal3, int goal4)> GoalsLeft { get; } = [];

    public Dictionary<int, int> SpecChips { get; } = [];
    public Dictionary<int, MoveType> MoveTypes { get; } = [];
}
