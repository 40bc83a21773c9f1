using match3.model;
using static match3.model.GoalData;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules;

partial class GameFieldGoalsController
{
    // A goal has the name of its mechanic.
    static readonly LevelData.Mechanics?[] MechanicByGoal =
        [.. Enumerable.Range(0, 1 + (int)Enum.GetValues<GOAL_TYPE>().Max()).Select(goal => FindMechanic((GOAL_TYPE)goal))];

    /// <summary>Colour 0, in the argument or in the goal, matches every colour.</summary>
    public bool HasGoal(GOAL_TYPE type, uint color) => Find(type, color) != null;

    public int GoalLeft(GOAL_TYPE type, uint color) => Find(type, color) is { } goal ? Math.Max(goal.count - goal.Reached, 0) : 0;

    public int GoalReachedById(int goalId) => goalId < goals.Count ? goals[goalId].Reached : 0;

    public List<(GOAL_TYPE type, uint color, int left)> AllGoalsLeft()
    {
        var left = new List<(GOAL_TYPE type, uint color, int left)>();
        foreach (var goal in goals)
            if (!goal.IsGoalReached)
                left.Add((goal.type, goal.color, goal.count - goal.Reached));
        return left;
    }

    public (int goal1, int goal2, int goal3, int goal4) GoalsLeftStatistics()
    {
        return (Left(0), Left(1), Left(2), Left(3));

        int Left(int goalId) => goalId < goals.Count ? goals[goalId].count - goals[goalId].Reached : 0;
    }

    /// <summary>Whether the contents of the cell count towards the goal with that index.</summary>
    public bool CheckGoalByIndex(GameFieldLogicCore logicCore, int index, int goalId)
    {
        if (logicCore.Cells[index] is not { } cell) return false;
        var chip = logicCore.Chips[index];
        var goal = goals[goalId];
        return goal.type switch
        {
            GOAL_TYPE.COLOR => chip?.type == ChipType.COLOR && chip.color == goal.color,
            GOAL_TYPE.CRAB_IN_SUB => chip is { type: ChipType.CRAB_IN_SUB, additionalData: 1 },
            GOAL_TYPE.TILE => cell is { type: CellType.REGULAR, glassCounter: > 0, isHardGlass: false },
            GOAL_TYPE.HARD_TILE => cell is { type: CellType.REGULAR, glassCounter: > 0, isHardGlass: true },
            GOAL_TYPE.CHEST => cell.type == CellType.CHEST,
            GOAL_TYPE.POPCORN => cell.type == CellType.POPCORN_MACHINE,
            GOAL_TYPE.CLOUD => cell.inCloud,
            GOAL_TYPE.HIDDEN_FIELD => cell.inHiddenField,
            GOAL_TYPE.CARPET => !cell.hasCarpet,
            GOAL_TYPE.RUNE => logicCore.HasRuneAt(index),
            GOAL_TYPE.TOWEL => logicCore.GetTowel(index) >= 0,
            GOAL_TYPE.MAT => logicCore.GetMat(index) >= 0,
            GOAL_TYPE.FLOWER_POT => false,
            _ when GetChipTypeByGoal(goal.type) is { } type => chip?.type == type,
            _ => GetCellGoalType(cell) == goal.type,
        };
    }

    /// <summary>Returns the goal that a piece counts towards. A key counts for its chest, a bag of popcorn for its machine.</summary>
    public static GOAL_TYPE? GetChipGoalType(ChipType type) => PieceKinds.Of(type).Goal;

    public static ChipType? GetChipTypeByGoal(GOAL_TYPE type) => PieceKinds.TypeFor(type);

    /// <summary>Returns the goal that hits on the obstacle count towards.</summary>
    public static GOAL_TYPE? GetCellGoalType(GameFieldCellData cell) => ObstacleKinds.Of(cell) is { IsUnbreakable: false } kind ? kind.Goal : null;

    /// <summary>Returns the mechanic whose weights determine the value of the goal.</summary>
    public static LevelData.Mechanics? GetMechanicTypeByGoal(GOAL_TYPE type) =>
        (uint)type < (uint)MechanicByGoal.Length ? MechanicByGoal[(int)type] : null;

    GoalData? Find(GOAL_TYPE type, uint color)
    {
        foreach (var goal in goals)
            if (goal.type == type && (color == 0 || goal.color == 0 || goal.color == color))
                return goal;
        return null;
    }

    static LevelData.Mechanics? FindMechanic(GOAL_TYPE goal) => Enum.TryParse<LevelData.Mechanics>(goal.ToString(), out var mechanic) ? mechanic : null;
}
