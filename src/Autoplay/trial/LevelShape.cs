using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace autoplay.trial;

/// <summary>What a player sees of a level at first sight: the outline, where something lies, what it is and what is asked for.</summary>
public sealed class LevelShape
{
    readonly HashSet<(int x, int y)> _cells = [], _covered = [];
    readonly HashSet<LevelData.Mechanics> _mechanics;
    readonly HashSet<(GoalData.GOAL_TYPE, uint)> _goals;

    public LevelShape(LevelData level)
    {
        var layers = new[] { level.clouds, level.hiddenFields, level.carpets }.SelectMany(layer => layer).ToHashSet();
        for (var i = 0; i < level.cells.Count; i++)
        {
            if (level.cells[i] == 0) continue;
            var place = (i % level.fieldWidth, i / level.fieldWidth);
            _cells.Add(place);
            if (layers.Contains(i) || IsCovered(level.cells[i], level.chips[i])) _covered.Add(place);
        }
        _mechanics = [.. level.MechanicsList().Where(mechanic => mechanic != LevelData.Mechanics.COLOR)];
        _goals = [.. level.goals.Select(goal => (goal.type, goal.color))];
    }

    public int Size => _cells.Count;
    public int Width => _cells.Max(cell => cell.x) - _cells.Min(cell => cell.x) + 1;
    public int Height => _cells.Max(cell => cell.y) - _cells.Min(cell => cell.y) + 1;

    /// <summary>A rectangle, whose corners may be cut.</summary>
    public bool IsPlain => Width * Height - _cells.Count <= 8 && !HasGap && IsMirrored;

    public bool IsMirrored
    {
        get
        {
            var sum = _cells.Min(cell => cell.x) + _cells.Max(cell => cell.x);
            return _cells.All(cell => _cells.Contains((sum - cell.x, cell.y)));
        }
    }

    /// <summary>A hole in the middle, or islands.</summary>
    public bool HasGap => _cells.GroupBy(cell => cell.y).Any(HasGapIn) || CountIslands() > 1;

    static bool HasGapIn(IEnumerable<(int x, int y)> row)
    {
        var columns = row.Select(cell => cell.x).ToList();
        return columns.Max() - columns.Min() + 1 > columns.Count;
    }

    int CountIslands()
    {
        var left = _cells.ToHashSet();
        var count = 0;
        for (var open = new Stack<(int x, int y)>(); left.Count > 0; count++)
            for (open.Push(left.First()); open.TryPop(out var cell);)
                if (left.Remove(cell))
                    foreach (var next in new[] { (cell.x - 1, cell.y), (cell.x + 1, cell.y), (cell.x, cell.y - 1), (cell.x, cell.y + 1) }) open.Push(next);
        return count;
    }

    /// <summary>1 for the same board with the same goals, 0 for nothing in common. What neither has makes them no more alike.</summary>
    public double Likeness(LevelShape other) =>
        new[] { Share(_cells, other._cells), Share(_covered, other._covered), Share(_mechanics, other._mechanics), Share(_goals, other._goals) }
            .Where(share => !double.IsNaN(share)).Average();

    /// <summary>Not a number when both are empty.</summary>
    static double Share<T>(HashSet<T> one, HashSet<T> other) => (double)one.Intersect(other).Count() / one.Union(other).Count();

    static bool IsCovered(uint cell, uint chip) => GameFieldCellData.GetType(cell) != CellType.REGULAR || GameFieldCellData.GetGlassCounter(cell) > 0
        || GameFieldChipData.GetType(chip) != ChipType.COLOR
        || GameFieldChipData.GetIce(chip) + GameFieldChipData.GetChain(chip) + GameFieldChipData.GetAmber(chip) > 0;
}
