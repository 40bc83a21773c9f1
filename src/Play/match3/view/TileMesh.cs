using System.Numerics;
using engine.draw;
using match3.model;

namespace match3.view;

/// <summary>
/// Draws an even border around any set of cells. Tiles are as large as cells, but centred on the corners between four of them. Which of these four
/// belong to the set decides the part of the picture.
/// </summary>
static class TileMesh
{
    const float Cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;

    /// <summary>
    /// Upper left corners of the tiles in the picture. It shows a ring of eight cells around an empty one, and below it the two tiles that are
    /// missing in the ring. Bits: upper left cell 1, upper right 2, lower left 4, lower right 8.
    /// </summary>
    static readonly (int X, int Y)[] Tiles =
    [
        default,
        (384, 384), (0, 384), (128, 384),
        (384, 0), (384, 128), Crossing, (128, 128),
        (0, 0), Crossing, (0, 128), (256, 128),
        (128, 0), (128, 256), (256, 256),
        (64, 576),
    ];

    static (int X, int Y) Crossing => (320, 576);

    /// <summary>The picture contains this tile for one diagonal only. It is mirrored for the other.</summary>
    const int FallingDiagonal = 9;

    public static void Build(Mesh mesh, Sprite sheet, int width, int height, Func<int, bool> isUsed)
    {
        for (int y = 0; y <= height; y++)
            for (int x = 0; x <= width; x++)
            {
                int tile = Bit(x - 1, y - 1, 1) | Bit(x, y - 1, 2) | Bit(x - 1, y, 4) | Bit(x, y, 8);
                if (tile == 0) continue;
                var (left, top) = Tiles[tile];
                var from = new Vector2(left, sheet.Size.Y - top - Cell) / sheet.Size;
                var to = from + new Vector2(Cell) / sheet.Size;
                if (tile == FallingDiagonal) (from.X, to.X) = (to.X, from.X);
                Add(mesh, sheet, new Vector2(x - 0.5f, 0.5f - y) * Cell, new Vector2(Cell), from, to);
            }

        int Bit(int x, int y, int bit) => x >= 0 && x < width && y >= 0 && y < height && isUsed(x + y * width) ? bit : 0;
    }

    /// <summary>
    /// Adds a part of a picture, given as shares of its size from the lower left corner. It can be mirrored, and turned around its middle.
    /// </summary>
    public static void Add(Mesh mesh, Sprite sheet, Vector2 center, Vector2 size, Vector2 from, Vector2 to, float angle = 0)
    {
        var turn = Matrix3x2.CreateRotation(angle);
        // The texture does not contain the empty margins of a picture.
        Vector2 coveredFrom = sheet.Covered.Min / sheet.Size, coveredTo = sheet.Covered.Max / sheet.Size;
        Vector2 start = (Vector2.Clamp(from, coveredFrom, coveredTo) - from) / (to - from);
        Vector2 end = (Vector2.Clamp(to, coveredFrom, coveredTo) - from) / (to - from);
        int first = mesh.Positions.Count;
        for (int corner = 0; corner < 4; corner++)
        {
            var share = new Vector2((corner & 1) == 0 ? start.X : end.X, corner >> 1 == 0 ? start.Y : end.Y);
            mesh.Positions.Add(center + Vector2.Transform((share - new Vector2(0.5f)) * size, turn));
            mesh.Uvs.Add(sheet.GetUv(from + share * (to - from)));
        }
        foreach (int corner in (ReadOnlySpan<int>)[0, 2, 1, 2, 3, 1]) mesh.Triangles.Add((ushort)(first + corner));
    }
}
