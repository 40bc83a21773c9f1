namespace engine.draw;

/// <summary>Makes a texture of horizontal strips, each running from its first colour to its last.</summary>
public static class ColorStrips
{
    const int Width = 64;

    /// <param name="strips">The topmost first.</param>
    public static Texture Create(string name, IReadOnlyList<IReadOnlyList<Color>> strips) => new(name, Width, strips.Count, () =>
    {
        byte[] pixels = new byte[Width * strips.Count * 4];
        for (int i = 0; i < Width * strips.Count; i++)
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), At(strips[i / Width], i % Width / (Width - 1f)).WithAlpha(1).Pack());
        return pixels;
    });

    static Color At(IReadOnlyList<Color> strip, float share)
    {
        float place = share * (strip.Count - 1);
        int index = Math.Min((int)place, strip.Count - 2);
        return index < 0 ? strip[0] : Color.Lerp(strip[index], strip[index + 1], place - index);
    }
}
