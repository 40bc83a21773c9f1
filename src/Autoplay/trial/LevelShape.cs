using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace autoplay.trial;

/// <summary>What a player sees of a level at first: the outline, the positions and kinds of obstacles, and the goals.</summary>
public sealed class LevelShape
{
    readonly HashSet<(int x, int y)> _cells = [], _covered = [];
    readonly HashSet<LevelData.Mechanics> _mechanics;
    readonly HashSet<(GoalData.GOAL_TYPE, uint)> _goals;

    public LevelShape(LevelData level)
    {
        var things = CountThings(level);
        for (int i = 0; i < level.cells.Count; i++)
        {
            if (IsHole(level.cells[i])) continue;
            var place = (i % level.fieldWidth, i / level.fieldWidth);
            _cells.Add(place);
            if (things[i] > 0) _covered.Add(place);
            if (things[i] > 1) Layered++;
        }
        BuriedBeds = [.. FindBuriedBeds(level)];
        _mechanics = [.. level.MechanicsList().Where(mechanic => mechanic != LevelData.Mechanics.COLOR)];
        _goals = [.. level.goals.Select(goal => (goal.type, goal.color))];
        var (left, top) = (_cells.Min(cell => cell.x), _cells.Min(cell => cell.y));
        Outline = string.Join(' ', _cells.Order().Select(cell => $"{cell.x - left}.{cell.y - top}"));
    }

    /// <summary>The cells of the board, regardless of its position on the screen.</summary>
    public string Outline { get; }

    /// <summary>Number of cells in which things are stacked.</summary>
    public int Layered { get; }

    /// <summary>Flowers without a free cell next to them. They keep their cells until the whole bed blooms, so only blasts can open them.</summary>
    public IReadOnlyList<string> BuriedBeds { get; }

    /// <summary>Share of the cells with more than a plain piece.</summary>
    public double Covered => (double)_covered.Count / _cells.Count;

    public int Size => _cells.Count;
    public int Width => _cells.Max(cell => cell.x) - _cells.Min(cell => cell.x) + 1;
    public int Height => _cells.Max(cell => cell.y) - _cells.Min(cell => cell.y) + 1;

    /// <summary>Whether it is a rectangle, possibly with cut corners.</summary>
    public bool IsPlain => Width * Height - _cells.Count <= 8 && !HasGap && IsMirrored;

    public bool IsMirrored
    {
        get
        {
            var sum = _cells.Min(cell => cell.x) + _cells.Max(cell => cell.x);
            return _cells.All(cell => _cells.Contains((sum - cell.x, cell.y)));
        }
    }

    /// <summary>Whether it has a hole in the middle, or islands.</summary>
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

    /// <summary>Returns 1 for the same board with the same goals, 0 if they have nothing in common. Features that both lack do not count.</summary>
    public double Likeness(LevelShape other) =>
        new[] { Share(_cells, other._cells), Share(_covered, other._covered), Share(_mechanics, other._mechanics), Share(_goals, other._goals) }
            .Where(share => !double.IsNaN(share)).Average();

    /// <summary>How much the covered cells have in common. NaN if neither has any.</summary>
    public double LikenessOfPicture(LevelShape other) => Share(_covered, other._covered);

    /// <summary>NaN if both are empty.</summary>
    static double Share<T>(HashSet<T> one, HashSet<T> other) => (double)one.Intersect(other).Count() / one.Union(other).Count();

    static IEnumerable<string> FindBuriedBeds(LevelData level)
    {
        var (width, height) = (level.fieldWidth, level.fieldHeight);
        for (int i = 0; i < level.cells.Count; i++)
        {
            var (x, y) = (i % width, i / width);
            if (IsBed(x, y) && !IsOpen(x - 1, y) && !IsOpen(x + 1, y) && !IsOpen(x, y - 1) && !IsOpen(x, y + 1)) yield return $"{(char)('a' + x)}{y + 1}";
        }

        bool IsBed(int x, int y) => GameFieldCellData.GetType(level.cells[x + y * width]) == CellType.FLOWER_BED;
        bool IsOpen(int x, int y) => x >= 0 && y >= 0 && x < width && y < height && !IsHole(level.cells[x + y * width]) && !IsBed(x, y);
    }

    /// <summary>An indestructible crate is a hole that stops falling pieces.</summary>
    static bool IsHole(uint cell) => cell == 0 || (GameFieldCellData.GetType(cell) == CellType.BOX && GameFieldCellData.GetGrade(cell) == 0);

    /// <summary>Counts the things in each cell except plain pieces.</summary>
    static int[] CountThings(LevelData level)
    {
        var things = new int[level.cells.Count];
        var width = level.fieldWidth;
        var large = new HashSet<int>();
        for (int i = 0; i < things.Length; i++)
        {
            var type = GameFieldCellData.GetType(level.cells[i]);
            if (GameFieldCellData.IsTwoByTwo(type) && !large.Contains(i)) large.UnionWith([i, i + 1, i + width, i + width + 1]);
            if (large.Contains(i) || type != CellType.REGULAR) things[i]++;
            if (GameFieldCellData.GetGlassCounter(level.cells[i]) > 0) things[i]++;
            if (GameFieldChipData.GetType(level.chips[i]) != ChipType.COLOR) things[i]++;
            if (GameFieldChipData.GetIce(level.chips[i]) + GameFieldChipData.GetChain(level.chips[i]) + GameFieldChipData.GetAmber(level.chips[i]) > 0)
                things[i]++;
        }
        foreach (var i in level.clouds.Concat(level.hiddenFields).Concat(level.carpets)) things[i]++;
        for (int i = 0; i + 1 < level.towels.Count; i += 2)
            for (int row = 0; row < level.towels[i + 1]; row++) things[level.towels[i] + row * width]++;
        for (int i = 0; i + 3 < level.mats.Count; i += 4)
            for (var cell = level.mats[i]; cell <= level.mats[i + 1]; cell++)
                if (cell % width >= level.mats[i] % width && cell % width <= level.mats[i + 1] % width) things[cell]++;
        return things;
    }
}
