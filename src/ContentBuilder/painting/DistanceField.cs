namespace builder.painting;

/// <summary>Calculates exact distances to a shape from its opacity, taking soft edges into account.</summary>
public static class DistanceField
{
    const float Far = 1e20f;

    /// <summary>Returns the distance of each pixel from the shape in pixels; 0 inside.</summary>
    public static float[] Outside(ReadOnlySpan<byte> alpha, int width, int height)
    {
        float[] squares = new float[width * height];
        for (int i = 0; i < squares.Length; i++)
        {
            // The edge of a half-transparent pixel runs through its middle.
            float cover = alpha[i] / 255f;
            squares[i] = cover == 0 ? Far : MathF.Pow(Math.Max(0, 0.5f - cover), 2);
        }
        Transform(squares, width, height);
        for (int i = 0; i < squares.Length; i++) squares[i] = MathF.Sqrt(squares[i]);
        return squares;
    }

    /// <summary>Calculates squared distances, first for columns and then for rows (Felzenszwalb and Huttenlocher).</summary>
    static void Transform(float[] squares, int width, int height)
    {
        int longest = Math.Max(width, height);
        float[] line = new float[longest], borders = new float[longest + 1];
        int[] roots = new int[longest];
        for (int x = 0; x < width; x++) Transform(squares, x, width, height, line, borders, roots);
        for (int y = 0; y < height; y++) Transform(squares, y * width, 1, width, line, borders, roots);
    }

    static void Transform(float[] squares, int start, int step, int count, float[] line, float[] borders, int[] roots)
    {
        for (int i = 0; i < count; i++) line[i] = squares[start + i * step];
        int last = 0;
        roots[0] = 0;
        borders[0] = -Far;
        borders[1] = Far;
        for (int i = 1; i < count; i++)
        {
            float crossing;
            while (true)
            {
                int root = roots[last];
                crossing = (line[i] + (float)i * i - line[root] - (float)root * root) / (2f * (i - root));
                if (crossing > borders[last]) break;
                last--;
            }
            roots[++last] = i;
            borders[last] = crossing;
            borders[last + 1] = Far;
        }
        for (int i = 0, at = 0; i < count; i++)
        {
            while (borders[at + 1] < i) at++;
            float away = i - roots[at];
            squares[start + i * step] = Math.Min(Far, away * away + line[roots[at]]);
        }
    }
}
