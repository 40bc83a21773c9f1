using System.Numerics;
using SkiaSharp;

namespace builder.painting;

/// <summary>
/// Gives a flat picture volume: its shape is inflated like a balloon and lit from the upper left. Lights are warm and shades slightly violet, which
/// keeps colours rich.
/// </summary>
static class ReliefPainter
{
    /// <summary>The volume is calculated on a small grid, as its curves are soft anyway.</summary>
    const int Grid = 112;

    /// <summary>Minimum opacity of pixels that count as part of the body, because many pictures have a slight glow around them.</summary>
    const float Solid = 0.35f;

    static readonly Vector3 Light = Vector3.Normalize(new(-0.42f, -0.72f, 0.7f));
    static readonly Vector3 Half = Vector3.Normalize(Light + Vector3.UnitZ);

    public static void Apply(SKBitmap picture, float strength, int scale)
    {
        int block = Math.Max(scale, (int)MathF.Ceiling(Math.Max(picture.Width, picture.Height) / (float)Grid));
        int width = picture.Width / block + 3, height = picture.Height / block + 3;
        var normals = FindNormals(Inflate(Cover(picture, block, width, height), width, height), width, height);
        var pixels = picture.GetPixelSpan();
        for (int y = 0; y < picture.Height; y++)
        for (int x = 0; x < picture.Width; x++)
        {
            int at = (y * picture.Width + x) * 4;
            float alpha = pixels[at + 3];
            if (alpha == 0) continue;
            var normal = Sample(normals, width, (x + 0.5f) / block + 0.5f, (y + 0.5f) / block + 0.5f);
            float light = (Vector3.Dot(normal, Light) - Light.Z) * strength;
            float glint = MathF.Pow(Math.Max(0, Vector3.Dot(normal, Half)), 70) * 0.85f * strength;
            // Light reflected from the ground keeps the lower edge from looking dull.
            float bounce = Math.Max(0, Vector3.Dot(normal, new Vector3(0.35f, 0.85f, 0)) - 0.62f) * 1.1f * strength;
            var color = new Vector3(pixels[at], pixels[at + 1], pixels[at + 2]) / alpha;
            color = Shade(color, light, bounce);
            color += (new Vector3(1, 1, 0.97f) - color) * Math.Min(glint, 0.9f);
            color = Vector3.Clamp(color, default, Vector3.One) * alpha;
            (pixels[at], pixels[at + 1], pixels[at + 2]) = ((byte)(color.X + 0.5f), (byte)(color.Y + 0.5f), (byte)(color.Z + 0.5f));
        }
    }

    /// <summary>Powers make the weak components of a colour fade first, so that shades become deeper instead of greyer.</summary>
    static Vector3 Shade(Vector3 color, float light, float bounce)
    {
        float power = light < 0 ? 1 - 1.5f * light : 1 / (1 + 0.9f * light), factor = light < 0 ? 1 + 0.22f * light : 1 + 0.3f * light;
        color = new Vector3(MathF.Pow(color.X, power), MathF.Pow(color.Y, power), MathF.Pow(color.Z, power)) * factor;
        float grey = Vector3.Dot(color, new(0.299f, 0.587f, 0.114f));
        color = new Vector3(grey) + (color - new Vector3(grey)) * 1.14f;
        return color + color * bounce;
    }

    static bool[] Cover(SKBitmap picture, int block, int width, int height)
    {
        var pixels = picture.GetPixelSpan();
        bool[] covered = new bool[width * height];
        for (int y = 1; y < height - 1; y++)
        for (int x = 1; x < width - 1; x++)
        {
            int sum = 0, count = 0;
            for (int py = (y - 1) * block; py < Math.Min(y * block, picture.Height); py++)
            for (int px = (x - 1) * block; px < Math.Min(x * block, picture.Width); px++, count++)
                sum += pixels[(py * picture.Width + px) * 4 + 3];
            covered[y * width + x] = count > 0 && sum > Solid * 255 * count;
        }
        return covered;
    }

    /// <summary>Returns the surface of a balloon whose rim is the outline; for a circle, half a ball.</summary>
    static float[] Inflate(bool[] covered, int width, int height)
    {
        const float Overshoot = 1.9f;
        float[] skin = new float[covered.Length];
        for (int round = 0; round < 260; round++)
            for (int y = 1; y < height - 1; y++)
            for (int x = 1; x < width - 1; x++)
            {
                int i = y * width + x;
                if (!covered[i]) continue;
                skin[i] += Overshoot * ((skin[i - 1] + skin[i + 1] + skin[i - width] + skin[i + width] + 1) / 4 - skin[i]);
            }
        for (int i = 0; i < skin.Length; i++) skin[i] = 2 * MathF.Sqrt(Math.Max(0, skin[i]));
        return skin;
    }

    static Vector3[] FindNormals(float[] skin, int width, int height)
    {
        var normals = new Vector3[skin.Length];
        Array.Fill(normals, Vector3.UnitZ);
        for (int y = 1; y < height - 1; y++)
        for (int x = 1; x < width - 1; x++)
        {
            int i = y * width + x;
            var slope = new Vector2(skin[i - 1] - skin[i + 1], skin[i - width] - skin[i + width]) / 2;
            if (slope.Length() > 1.6f) slope *= 1.6f / slope.Length();
            normals[i] = Vector3.Normalize(new(slope, 1.15f));
        }
        return normals;
    }

    static Vector3 Sample(Vector3[] normals, int width, float x, float y)
    {
        int left = (int)x, top = (int)y, i = top * width + left;
        float right = x - left, down = y - top;
        return Vector3.Normalize(Vector3.Lerp(Vector3.Lerp(normals[i], normals[i + 1], right), Vector3.Lerp(normals[i + width], normals[i + width + 1], right), down));
    }
}
