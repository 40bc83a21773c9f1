using System.Numerics;
using match3.model;

namespace match3.view;

/// <summary>The board of a new attempt, as its views need it. Lists have an entry for each cell, unless noted otherwise.</summary>
public sealed record NewBoard
{
    /// <summary>Whether the pools of the previous attempt at the same level still exist.</summary>
    public required bool IsRestart { get; init; }

    public required int GeneratorsCount { get; init; }
    public required IReadOnlyList<GameFieldChipData?> Chips { get; init; }
    public required IReadOnlyList<GameFieldCellData?> Cells { get; init; }
    public required IReadOnlyList<GameFieldRuneData> Runes { get; init; }

    /// <summary>Top cells and lengths of the towels.</summary>
    public required IReadOnlyList<(int top, int length, int lastForkId, double lastTime)> Towels { get; init; }

    /// <summary>First cells, sizes, colours and counters of the mats.</summary>
    public required IReadOnlyList<(int mIndex, int width, int height, uint color, int count)> Mats { get; init; }

    /// <summary>The numbers of the level's popcorn machines, by their first cells.</summary>
    public required IReadOnlyDictionary<int, List<uint>> PopcornMachines { get; init; }

    /// <summary>The machine that bags of popcorn fly to.</summary>
    public required int TargetPopcornMachineIndex { get; init; }

    public required bool HasRuneGoal { get; init; }

    /// <summary>Whether crystal balls are golden.</summary>
    public required bool IsGold { get; init; }

    /// <summary>Returns whether something covers the cell.</summary>
    public required Func<int, bool> IsCovered { get; init; }

    // Called by obstacles when something leaves them for its goal.
    public required Action<Vector2, int> CakeUpdateCallback { get; init; }
    public required Action<Vector2, float, int> FridgeUpdateCallback { get; init; }
    public required Action<IReadOnlyList<(Vector2 Position, float Delay)>> SafeUpdateCallback { get; init; }
    public required Action<Vector3, float> TyrUpdateCallback { get; init; }
}
