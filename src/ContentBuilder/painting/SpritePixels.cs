using System.Runtime.InteropServices;

namespace builder.painting;

/// <summary>A drawn sprite without its empty margins, with premultiplied alpha.</summary>
/// <param name="Left">Position of the pixels relative to the left edge of the sprite's size; negative for shadows beyond it.</param>
/// <param name="Top">The same for the upper edge.</param>
public sealed record SpritePixels(int Left, int Top, int Width, int Height, byte[] Bytes)
{
    public byte[] Pack() => [.. MemoryMarshal.AsBytes<int>([Left, Top, Width, Height]), .. Bytes];

    public static SpritePixels Unpack(byte[] packed)
    {
        var numbers = MemoryMarshal.Cast<byte, int>(packed.AsSpan(0, 16));
        return new SpritePixels(numbers[0], numbers[1], numbers[2], numbers[3], packed[16..]);
    }

    public ReadOnlySpan<byte> Row(int y) => Bytes.AsSpan(y * Width * 4, Width * 4);
}
