namespace builder.painting;

/// <summary>
/// Finds the standing objects in a picture, such as the lamps of a row, and where each touches the ground. The ground line is assumed to follow their
/// lower outline. Sizes are in cells of several pixels.
/// </summary>
sealed class Ground
{
    /// <summary>Minimum opacity of pixels that cast a shadow. Glows and soft shades do not.</summary>
    public const int Solid = 140;

    /// <summary>Objects touch the ground only within this share of their height, measured from below. Eaves and treetops are higher.</summary>
    const float Foot = 0.12f;

    /// <summary>Area in square units below which objects cast no shadow of their own.</summary>
    const int Speck = 60;

    readonly int[] _labels;
    readonly List<float[]?> _lines = [null];

    public int Width { get; }
    public int Height { get; }

    /// <param name="step">Pixels per side of a cell.</param>
    /// <param name="unit">Cells per unit.</param>
    public Ground(ReadOnlySpan<byte> pixels, int width, int height, int step, int unit)
    {
        (Width, Height) = (width / step, height / step);
        _labels = new int[Width * Height];
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                if (pixels[((y * step + step / 2) * width + x * step + step / 2) * 4 + 3] >= Solid) _labels[y * Width + x] = -1;
        List<Part> parts = [default];
        for (int i = 0; i < _labels.Length; i++)
            if (_labels[i] < 0) parts.Add(Fill(i, parts.Count));
        int[] carriers = new int[parts.Count];
        for (int part = 1; part < parts.Count; part++)
        {
            int around = parts.FindIndex(1, other => other.Surrounds(parts[part]));
            carriers[part] = around > 0 ? around : FindLowestLabel((parts[part].Left + parts[part].Right) / 2);
        }
        for (int i = 0; i < _labels.Length; i++) _labels[i] = Carrier(_labels[i]);
        for (int part = 1; part < parts.Count; part++)
            _lines.Add(carriers[part] == part && parts[part].Count >= Speck * unit * unit ? Measure(part) : null);

        // Objects in a basket or on a string belong to what carries them.
        int Carrier(int part)
        {
            for (int i = 0; i < parts.Count && carriers[part] != part; i++) part = carriers[part];
            return part;
        }
    }

    /// <summary>Returns for every column where the object at this cell touches the ground; null for air and specks.</summary>
    public float[]? Find(int x, int y) => _lines[_labels[y * Width + x]];

    /// <summary>Returns where the lowest object in a column touches the ground, or null.</summary>
    public float? FindLowest(int x) => x < Width ? _lines[FindLowestLabel(x)]?[x] : null;

    int FindLowestLabel(int x)
    {
        for (int y = Height - 1; y >= 0; y--)
            if (_labels[y * Width + x] > 0) return _labels[y * Width + x];
        return 0;
    }

    /// <summary>Labels everything that is connected with a cell.</summary>
    Part Fill(int start, int label)
    {
        var open = new Stack<int>([start]);
        _labels[start] = label;
        int count = 0, left = Width, right = 0, top = Height, bottom = 0;
        while (open.TryPop(out int at))
        {
            var (y, x) = Math.DivRem(at, Width);
            (count, left, right, top, bottom) = (count + 1, Math.Min(left, x), Math.Max(right, x), Math.Min(top, y), Math.Max(bottom, y));
            if (x > 0) Visit(at - 1);
            if (x < Width - 1) Visit(at + 1);
            if (at >= Width) Visit(at - Width);
            if (at < _labels.Length - Width) Visit(at + Width);
        }
        return new Part(count, left, top, right, bottom);

        void Visit(int at)
        {
            if (_labels[at] >= 0) return;
            _labels[at] = label;
            open.Push(at);
        }
    }

    float[] Measure(int label)
    {
        int[] lowest = new int[Width];
        int top = Height, bottom = -1;
        for (int x = 0; x < Width; x++)
        {
            lowest[x] = -1;
            for (int y = 0; y < Height; y++)
                if (_labels[y * Width + x] == label) (lowest[x], top) = (y, Math.Min(top, y));
            bottom = Math.Max(bottom, lowest[x]);
        }
        List<(int X, int Y)> outline = [];
        for (int x = 0; x < Width; x++)
        {
            if (lowest[x] < bottom - Foot * (bottom - top)) continue;
            while (outline.Count > 1 && Turns(outline[^2], outline[^1], (x, lowest[x]))) outline.RemoveAt(outline.Count - 1);
            outline.Add((x, lowest[x]));
        }
        float[] line = new float[Width];
        Array.Fill(line, outline[0].Y, 0, outline[0].X + 1);
        Array.Fill(line, outline[^1].Y, outline[^1].X, Width - outline[^1].X);
        for (int i = 1; i < outline.Count; i++)
        {
            var (from, to) = (outline[i - 1], outline[i]);
            for (int x = from.X; x <= to.X; x++) line[x] = from.Y + (to.Y - from.Y) * (x - from.X) / (float)(to.X - from.X);
        }
        return line;

        static bool Turns((int X, int Y) a, (int X, int Y) b, (int X, int Y) c) => (long)(b.X - a.X) * (c.Y - a.Y) - (long)(b.Y - a.Y) * (c.X - a.X) >= 0;
    }

    /// <summary>A connected area, with its number of pixels and its bounds.</summary>
    readonly record struct Part(int Count, int Left, int Top, int Right, int Bottom)
    {
        public bool Surrounds(Part other) => Left < other.Left && Right > other.Right && Top < other.Top && Bottom > other.Bottom;
    }
}
