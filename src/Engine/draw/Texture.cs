namespace engine.draw;

/// <summary>
/// A picture for the graphics device, top row first. Its pixels are loaded when first needed and not kept. Colour textures have four bytes per pixel,
/// with premultiplied alpha; distance fields have one.
/// </summary>
public class Texture(string name, int width, int height, Func<byte[]> fetchPixels, bool isDistanceField = false)
{
    /// <summary>For plain areas of colour. It has smaller versions like all others, because drivers compile shaders again for textures without them.</summary>
    public static readonly Texture White = new("white", 3, 3, static () => [.. Enumerable.Repeat(byte.MaxValue, 3 * 3 * 4)]);

    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>For letters: each pixel stores its distance from the outline; 128 is on the outline, larger values are inside.</summary>
    public bool IsDistanceField { get; } = isDistanceField;

    /// <summary>The pixels of the full size, row by row.</summary>
    public byte[] FetchPixels()
    {
        byte[] pixels = new byte[Width * Height * BytesPerPixel];
        Read(pixels);
        return pixels;
    }

    /// <summary>Starts to read the pixels on another thread, if that takes long enough to be worth it. <see cref="ReadLevels"/> then returns them.</summary>
    public virtual void ReadAhead() { }

    /// <summary>Whether another thread is still reading, so that <see cref="ReadLevels"/> would have to wait.</summary>
    public virtual bool IsReading => false;

    /// <summary>Returns the pixels of the full size, followed by all smaller versions. The caller must dispose them.</summary>
    public virtual PixelMemory ReadLevels() => FillLevels(CreateLevels());

    protected PixelMemory CreateLevels() => new(SmallerLevels.SizeOfAll(Width, Height, BytesPerPixel));

    protected PixelMemory FillLevels(PixelMemory levels)
    {
        Read(levels.Bytes[..(Width * Height * BytesPerPixel)]);
        SmallerLevels.Fill(levels.Bytes, Width, Height, BytesPerPixel);
        return levels;
    }

    /// <param name="pixels">Must have as many bytes as the full size.</param>
    protected virtual void Read(Span<byte> pixels) => fetchPixels().CopyTo(pixels);

    public int BytesPerPixel => IsDistanceField ? 1 : 4;

    /// <summary>The data that the graphics device keeps for this texture.</summary>
    public IDisposable? DeviceData { get; set; }

    /// <summary>Frees the device's memory. The texture can still be drawn; its pixels are then loaded again.</summary>
    public virtual void Unload()
    {
        DeviceData?.Dispose();
        DeviceData = null;
    }
}
