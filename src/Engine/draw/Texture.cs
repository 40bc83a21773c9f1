namespace engine.draw;

/// <summary>
/// A picture for the graphics device, first row on top. The pixels are fetched when the device first needs them, and
/// not kept. Colour textures hold four bytes a pixel, the colour multiplied by its opacity; distance fields hold one.
/// </summary>
public class Texture(string name, int width, int height, Func<byte[]> fetchPixels, bool isDistanceField = false)
{
    /// <summary>One white pixel, for plain areas of colour.</summary>
    public static readonly Texture White = new("white", 1, 1, static () => [255, 255, 255, 255]);

    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Letters: every pixel tells its distance from the outline, 128 on it and more inside.</summary>
    public bool IsDistanceField { get; } = isDistanceField;

    /// <summary>Those of the full size, row by row.</summary>
    public byte[] FetchPixels()
    {
        byte[] pixels = new byte[Width * Height * BytesPerPixel];
        Read(pixels);
        return pixels;
    }

    /// <summary>The full size and all smaller versions of the picture.</summary>
    /// <param name="pixels">As many bytes as <see cref="SizeOfLevels"/>.</param>
    public void ReadLevels(Span<byte> pixels)
    {
        Read(pixels[..(Width * Height * BytesPerPixel)]);
        SmallerLevels.Fill(pixels, Width, Height, BytesPerPixel);
    }

    /// <param name="pixels">As many bytes as the full size has.</param>
    protected virtual void Read(Span<byte> pixels) => fetchPixels().CopyTo(pixels);

    /// <summary>In bytes.</summary>
    public int SizeOfLevels => SmallerLevels.SizeOfAll(Width, Height, BytesPerPixel);

    public int BytesPerPixel => IsDistanceField ? 1 : 4;

    /// <summary>What the graphics device keeps for this texture.</summary>
    public IDisposable? DeviceData { get; set; }

    /// <summary>Frees the device's memory; the texture can still be drawn and is then fetched again.</summary>
    public void Unload()
    {
        DeviceData?.Dispose();
        DeviceData = null;
    }
}
