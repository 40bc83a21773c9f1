using match3.model;

namespace match3.rules.board;

/// <summary>The geometry of a board. Cells are counted row by row from the top left.</summary>
public abstract class GameFieldGrid
{
    int[][] _neighbours = [];

    public int FieldWidth { get; private set; }
    public int FieldHeight { get; private set; }
    public int FieldArea => FieldWidth * FieldHeight;

    /// <summary>Whether the board is larger than its visible part.</summary>
    public bool HasScrollMechanic { get; private set; }

    public int IndexToIndexedX(int index) => index % FieldWidth;

    public int IndexToIndexedY(int index) => index / FieldWidth;

    public (int x, int y) IndexToIndexedXY(int index)
    {
        var (y, x) = Math.DivRem(index, FieldWidth);
        return (x, y);
    }

    public int IndexedXYtoIndex(int x, int y) => x + y * FieldWidth;

    public int IndexAtDistance(int index, int distanceX, int distanceY) => index + distanceX + distanceY * FieldWidth;

    public (int dx, int dy) IndexedDistance(int fromIndex, int toIndex)
    {
        var (x1, y1) = IndexToIndexedXY(fromIndex);
        var (x2, y2) = IndexToIndexedXY(toIndex);
        return (x2 - x1, y2 - y1);
    }

    public float DistanceBetweenIndexes(int index1, int index2)
    {
        var (dx, dy) = IndexedDistance(index1, index2);
        return MathF.Sqrt(dx * dx + dy * dy);
    }

    public bool IsCellInField(int x, int y) => (uint)x < (uint)FieldWidth && (uint)y < (uint)FieldHeight;

    // The visible part of the board. Attacks and searches are limited to it.
    public static bool IsXInViewport(int x) => x < GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH;

    public static bool IsYInViewport(int y) => y < GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT;

    public static bool IsCellInViewport(int x, int y) => IsXInViewport(x) && IsYInViewport(y);

    public bool IsIndexInViewport(int index) => !HasScrollMechanic || IsCellInViewport(index % FieldWidth, index / FieldWidth);

    /// <summary>The cells of a two-by-two obstacle, its top-left one first.</summary>
    public int[] Get2By2Indexes(int baseIndex) => [baseIndex, baseIndex + 1, baseIndex + FieldWidth, baseIndex + FieldWidth + 1];

    /// <summary>The cells of a rectangle, row by row, as far as they lie on the board.</summary>
    public List<int> GetArea(int baseIndex, int width, int height)
    {
        var (x0, y0) = IndexToIndexedXY(baseIndex);
        var cells = new List<int>();
        for (int y = y0; y < Math.Min(y0 + height, FieldHeight); y++)
            for (int x = x0; x < Math.Min(x0 + width, FieldWidth); x++)
                cells.Add(IndexedXYtoIndex(x, y));
        return cells;
    }

    /// <summary>Returns the neighbours of a cell: left, above, right, below.</summary>
    public ReadOnlySpan<int> FindNeighbours(int index) => _neighbours[index];

    protected void InitGeometry(int width, int height)
    {
        var same = FieldWidth == width && FieldHeight == height;
        FieldWidth = width;
        FieldHeight = height;
        HasScrollMechanic = width > GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH || height > GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT;
        if (same) return;

        _neighbours = new int[FieldArea][];
        for (int i = 0; i < _neighbours.Length; i++) _neighbours[i] = [.. SideCells(i)];
    }

    IEnumerable<int> SideCells(int index)
    {
        var (x, y) = IndexToIndexedXY(index);
        if (x > 0) yield return index - 1;
        if (y > 0) yield return index - FieldWidth;
        if (x < FieldWidth - 1) yield return index + 1;
        if (y < FieldHeight - 1) yield return index + FieldWidth;
    }
}
