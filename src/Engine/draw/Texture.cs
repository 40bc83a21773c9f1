namespace engine.draw;

/// <summary>
/// A picture for the graphics device: four bytes a pixel, colour multiplied by alpha, first row on top. The pixels are
/// fetched when the device first needs them, and not kept.
/// </summary>
public sealed class Texture(string name, int width, int height, Func<byte[]> fetchPixels)
{
    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    public byte[] FetchPixels() => fetchPixels();

    /// <summary>What the graphics device keeps for this texture.</summary>
    public object? DeviceData { get; set; }
}
