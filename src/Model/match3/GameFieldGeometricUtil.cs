using System.Numerics;

namespace match3.model;

/// <summary>
/// Converts between cells and positions of the board on the screen. Cells are counted row by row from the top left; positions are in world units,
/// with y pointing up.
/// </summary>
public static class GameFieldGeometricUtil
{
    public enum Direction
    {
        RIGHT = 0,
        BOTTOM = 1,
        LEFT = 2,
        TOP = 3,
    }

    const int CellSize = GameFieldConfig.GAME_FIELD_CELL_SIZE;

    /// <summary>Pieces further to the right are drawn slightly in front.</summary>
    const float ColumnDepth = 0.01f;

    static int Width => GameFieldConfig.FieldWidth;

    public static (int x, int y) IndexToIndexedXY(int index) => (index % Width, index / Width);

    public static int IndexedXYtoIndex(int x, int y) => x + y * Width;

    public static int IndexWithOffset(int index, int offsetX, int offsetY) => index + offsetX + offsetY * Width;

    public static (int dx, int dy) IndexedDistance(int fromIndex, int toIndex)
    {
        var (x1, y1) = IndexToIndexedXY(fromIndex);
        var (x2, y2) = IndexToIndexedXY(toIndex);
        return (x2 - x1, y2 - y1);
    }

    public static bool IsCellInField(int x, int y) => x >= 0 && x < Width && y >= 0 && y < GameFieldConfig.FieldHeight;

    /// <summary>Returns the cells of a two-by-two obstacle, starting with the top-left one.</summary>
    public static int[] Get2By2Indexes(int baseIndex) => [baseIndex, baseIndex + 1, baseIndex + Width, baseIndex + Width + 1];

    /// <summary>
    /// Returns the position of a cell. -1 is the rightmost cell of the row above the board, continuing to the left and upwards. The flags put an
    /// element behind its neighbours instead of in front.
    /// </summary>
    public static Vector3 IndexToPosition(int index, bool backSorting, bool backHorizontalSorting)
    {
        var above = index < 0;
        var count = above ? -index - 1 : index;
        var row = count / Width;
        var column = count % Width;
        return new Vector3(
            CellSize * (above ? Width - 1 - column : column),
            CellSize * (above ? row + 1 : -row),
            (backSorting ? row : -row) + ColumnDepth * (backHorizontalSorting ? column : -column));
    }

    /// <summary>Returns the position at which a piece starts to fall. The row above the board is counted from -width.</summary>
    public static Vector3 IndexToPositionFall(int index)
    {
        var row = (index + Width) / Width;
        var column = index + Width - row * Width;
        return new Vector3(CellSize * column, CellSize * (1 - row), 1 - row - ColumnDepth * column);
    }

    public static Vector3 IndexedXYToPosition(float x, float y) => new(CellSize * x, -CellSize * y, -ColumnDepth * x - y);

    public static Vector2 PositionToIndexedXY(Vector3 position) => new(position.X / CellSize, -position.Y / CellSize);

    /// <summary>Returns the centre of a mat, which is slightly lower than its cells.</summary>
    public static Vector3 MatToPosition(int index, int width, int height)
    {
        const int matCellSize = 126;
        var corner = IndexToPosition(index, false, false);
        return corner + new Vector3((width - 1) * CellSize / 2, matCellSize - height * CellSize / 2, 0);
    }

    public static Vector2 SpeedLogicToGraphic(float speedX, float speedY) => new(CellSize * speedX, -CellSize * speedY);

    /// <summary>Returns the seconds that a goal's icon needs from the cell to the panel.</summary>
    public static float GetGoalFlyTimeDuration(int index) => GetGoalFlyTimeDuration(index, Width);

    public static float GetGoalFlyTimeDuration(int index, int fieldWidth) =>
        (index % fieldWidth + 1) / GameFieldConfig.GOAL_FLY_SPEED + GameFieldConfig.GOAL_FLY_BASE_TIME;

    public static bool AreNeighbours((int x, int y) pos1, (int x, int y) pos2) =>
        Math.Abs(pos2.x - pos1.x) + Math.Abs(pos2.y - pos1.y) == 1;

    public static Direction GetDirection((int x, int y) pos1, (int x, int y) pos2) =>
        pos1.y == pos2.y ? pos2.x > pos1.x ? Direction.RIGHT : Direction.LEFT
        : pos2.y > pos1.y ? Direction.BOTTOM : Direction.TOP;

    public static Direction GetDirection(int fromIndex, int toIndex) =>
        GetDirection(IndexToIndexedXY(fromIndex), IndexToIndexedXY(toIndex));

    public static Vector2 DirectionToVector(Direction direction) => direction switch
    {
        Direction.RIGHT => Vector2.UnitX,
        Direction.BOTTOM => -Vector2.UnitY,
        Direction.LEFT => -Vector2.UnitX,
        Direction.TOP => Vector2.UnitY,
        _ => Vector2.Zero,
    };
}
