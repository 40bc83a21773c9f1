namespace autoplay.drafts;

/// <summary>The outlines of boards: whether a cell belongs to a board with this many columns and rows.</summary>
static class Outline
{
    delegate bool Shape(int x, int y, int width, int height);

    static readonly Shape[] Shapes =
    [
        static (x, y, width, height) => Corner(x, y, width, height) >= 1,
        static (x, y, width, height) => Corner(x, y, width, height) >= 2,
        // A ring, a cross, an hourglass, a diamond.
        static (x, y, width, height) => Math.Abs(2 * x - width + 1) > 2 || Math.Abs(2 * y - height + 1) > 2,
        static (x, y, width, height) => Math.Abs(2 * x - width + 1) < width / 2 + 1 || Math.Abs(2 * y - height + 1) < height / 2 + 1,
        static (x, y, width, height) => Math.Abs(2 * x - width + 1) <= Math.Abs(2 * y - height + 1) + 4,
        static (x, y, width, height) => Corner(x, y, width, height) >= Math.Min(width, height) / 2 - 1,
        // Stairs, a band from corner to corner, an S, two towers, steps on both sides.
        static (x, y, width, height) => x * height <= (y + 3) * width,
        static (x, y, width, height) => Math.Abs(x * (height - 1) - y * (width - 1)) <= 4 * height,
        static (x, y, width, height) => (y >= height / 3 || x >= width / 4) && (y < height - height / 3 || x < width - width / 4),
        static (x, y, width, height) => x != width / 2 || y > height - 3 || y < 2,
        static (x, y, _, height) => y < height - x % 3,
        // Three terraces, an L, two islands that touch.
        static (x, y, width, height) => x >= width / 3 * (2 - 3 * y / height) - 1,
        static (x, y, width, height) => x < width / 2 + 1 || y > height / 2 - 2,
        static (x, y, width, height) => 2 * y < height ? x < width - 3 : x >= 3,
    ];

    public static bool[,] Draw(Random random)
    {
        var shape = Shapes[random.Next(Shapes.Length)];
        var (width, height) = random.Next(5) switch
        {
            0 => (7, 7),
            1 => (random.Next(10, 13), random.Next(7, 9)),
            _ => (random.Next(8, 10), random.Next(8, 10)),
        };
        var cells = new bool[width, height];
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++) cells[x, y] = shape(x, y, width, height);
        return cells;
    }

    /// <summary>Distance from the nearest corner, measured along the edges.</summary>
    static int Corner(int x, int y, int width, int height) => Math.Min(x, width - 1 - x) + Math.Min(y, height - 1 - y);
}
