using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;

namespace match3.rules.board;

/// <summary>The contents of a board: cells, pieces, covers, and which cells are busy. It knows nothing of moves and goals.</summary>
public class GameFieldBoard : GameFieldGrid
{
    int _changes;

    /// <summary>By cell; null where the level has no cell.</summary>
    public GameFieldCellData?[] Cells { get; private set; } = [];

    /// <summary>By cell; null without a piece.</summary>
    public GameFieldChipData?[] Chips { get; private set; } = [];

    /// <summary>By cell; empty on a level without runes.</summary>
    public GameFieldRuneData[] Runes { get; private set; } = [];

    public GameFieldFenceData Fences { get; } = new();
    public Dictionary<int, List<int>> FlowerBedsByZone { get; } = [];

    /// <summary>Top cell, length downwards, the fork that rolled the towel last and when.</summary>
    public List<(int top, int length, int lastForkId, double lastTime)> Towels { get; } = [];

    /// <summary>Top-left cell, size, colour and the pieces still to collect.</summary>
    public List<(int mIndex, int width, int height, uint color, int count)> Mats { get; } = [];

    /// <summary>The popcorn machine that receives the bags; -1 for none.</summary>
    public int TargetPopcornMachineIndex { get; internal set; } = -1;

    /// <summary>The latest end of any delay of the attempt.</summary>
    public double MaxDelayUntil => Delays.MaxDelayUntil;

    /// <summary>As long as this number stays the same, so does the board, and earlier search results are still valid.</summary>
    internal int Changes => _changes + Delays.Changes;

    internal GameFieldDelays Delays { get; } = new();

    internal void NoteChange() => _changes++;

    public bool IsCellNullOrInvisibleBlocker(int index) => Cells[index] is null or { type: CellType.BOX, grade: 0 };

    /// <summary>Whether a cloud, hidden field, towel or mat covers the cell.</summary>
    public bool IsCovered(int index) =>
        Cells[index] is { } cell && (cell.inCloud || cell.inHiddenField || GetTowel(index) >= 0 || GetMat(index) >= 0);

    /// <summary>Whether the cell is busy. Cells outside the board always are, and optionally those outside the screen.</summary>
    public bool IsDelayed(int index, bool viewportOnly) =>
        (uint)index >= (uint)FieldArea || (viewportOnly && !IsIndexInViewport(index)) || Delays.Delayed(index);

    public bool IsDelayedHard(int index) => Delays.DelayedHard(index);

    /// <summary>Returns the index of the towel that covers the cell; -1 for none.</summary>
    public int GetTowel(int index)
    {
        for (int i = 0; i < Towels.Count; i++)
        {
            var (dx, dy) = IndexedDistance(Towels[i].top, index);
            if (dx == 0 && dy >= 0 && dy < Towels[i].length) return i;
        }
        return -1;
    }

    /// <summary>Returns the index of the mat that covers the cell; -1 for none.</summary>
    public int GetMat(int index)
    {
        for (int i = 0; i < Mats.Count; i++)
        {
            var (dx, dy) = IndexedDistance(Mats[i].mIndex, index);
            if (dx >= 0 && dx < Mats[i].width && dy >= 0 && dy < Mats[i].height) return i;
        }
        return -1;
    }

    public bool IsMatInViewport(int mat)
    {
        if (mat >= Mats.Count) return false;
        var (corner, width, height, _, _) = Mats[mat];
        return IsIndexInViewport(corner) && IsIndexInViewport(IndexAtDistance(corner, width - 1, height - 1));
    }

    public int FindMatWithColor(uint color)
    {
        for (int i = 0; i < Mats.Count; i++)
            if (Mats[i].color == color && IsMatInViewport(i))
                return i;
        return -1;
    }

    public bool HasRuneAt(int index) =>
        index < Runes.Length && (Runes[index].type != GameFieldRuneData.RUNE_TYPE.none || Runes[index].links.Count > 0);

    /// <summary>Places everything that the level contains.</summary>
    /// <returns>The cells whose pieces still need a colour.</returns>
    protected List<int> Lay(LevelData level)
    {
        Fences.Init(FieldWidth, FieldHeight, level.fences);
        InitRunes(level.runes);
        InitTowels(level.towels);
        InitMats(level.mats);
        (Cells, Chips, var randomCells) = LevelCells.Read(level);
        InitFlowerBeds();
        return randomCells;
    }

    void InitRunes(List<uint> runes)
    {
        Runes = [];
        if (!runes.Exists(rune => rune != 0)) return;

        Runes = new GameFieldRuneData[FieldArea];
        for (int i = 0; i < Runes.Length; i++) Runes[i] = new GameFieldRuneData(i < runes.Count ? runes[i] : 0);
        for (int i = 0; i < Runes.Length; i++)
            foreach (var (x, y) in GameFieldRuneData.GetIndexesByRuneType(Runes[i].type) ?? [])
                Runes[IndexAtDistance(i, x, y)].links.Add(i);
    }

    void InitTowels(List<int> towels)
    {
        Towels.Clear();
        for (int i = 0; i + 1 < towels.Count; i += 2)
            if ((uint)towels[i] < (uint)FieldArea)
                Towels.Add((towels[i], towels[i + 1], -1, 0));
    }

    void InitMats(List<int> mats)
    {
        Mats.Clear();
        for (int i = 0; i + 3 < mats.Count; i += 4)
        {
            var (dx, dy) = IndexedDistance(mats[i], mats[i + 1]);
            Mats.Add((mats[i], dx + 1, dy + 1, (uint)mats[i + 2], mats[i + 3]));
        }
    }

    void InitFlowerBeds()
    {
        FlowerBedsByZone.Clear();
        for (int i = 0; i < Cells.Length; i++)
        {
            if (Cells[i] is not { type: CellType.FLOWER_BED, zone: >= 0 } cell) continue;
            if (!FlowerBedsByZone.TryGetValue(cell.zone, out var beds)) FlowerBedsByZone[cell.zone] = beds = [];
            beds.Add(i);
        }
    }
}
