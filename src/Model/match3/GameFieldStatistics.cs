namespace match3.model;

/// <summary>Statistics of an attempt, by the number of spent moves.</summary>
public sealed class GameFieldStatistics
{
    public enum MoveType
    {
        Match = 0,
        CreateSpec = 1,
        ActivateSpec = 2,
        MergeSpec = 3,
    }

    /// <summary>The board's remaining value in percent.</summary>
    public Dictionary<int, float> FieldValues { get; } = [];

    /// <summary>The remaining amounts of the first four goals.</summary>
    public Dictionary<int, (int goal1, int goal2, int goal3, int goal4)> GoalsLeft { get; } = [];

    public Dictionary<int, int> SpecChips { get; } = [];
    public Dictionary<int, MoveType> MoveTypes { get; } = [];
}
