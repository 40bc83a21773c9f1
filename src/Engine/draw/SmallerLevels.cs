using System.Runtime.InteropServices;

namespace engine.draw;

/// <summary>
/// Makes smaller versions of a texture, each half as large as the last, for drawing it at a reduced size. They are computed here because a device
/// without a graphics card is slow at it.
/// </summary>
public static class SmallerLevels
{
    const uint EvenBytes = 0x00ff00ff, Half = 0x00020002;

    /// <summary>Number of versions down to a single pixel, including the full size.</summary>
    public static int Count(int width, int height) => 1 + int.Log2(Math.Max(width, height));

    /// <summary>Bytes of all versions together.</summary>
    public static int SizeOfAll(int width, int height, int bytesPerPixel)
    {
        int size = 0;
        for (int level = Count(width, height); level > 0; level--)
        {
            size += width * height * bytesPerPixel;
            (width, height) = Next(width, height);
        }
        return size;
    }

    /// <param name="all">Begins with the full-size pixels, followed by room for all smaller versions.</param>
    public static void Fill(Span<byte> all, int width, int height, int bytesPerPixel)
    {
        int from = 0;
        for (int level = Count(width, height); level > 1; level--)
        {
            int size = width * height * bytesPerPixel;
            var (nextWidth, nextHeight) = Next(width, height);
            var source = all.Slice(from, size);
            var target = all.Slice(from + size, nextWidth * nextHeight * bytesPerPixel);
            if (bytesPerPixel == sizeof(uint))
                Halve(MemoryMarshal.Cast<byte, uint>(source), width, height, MemoryMarshal.Cast<byte, uint>(target), nextWidth, nextHeight);
            else Halve(source, width, height, target, nextWidth, nextHeight);
            (from, width, height) = (from + size, nextWidth, nextHeight);
        }
    }

    static (int Width, int Height) Next(int width, int height) => (Math.Max(width / 2, 1), Math.Max(height / 2, 1));

    /// <summary>Averages four pixels at a time, four bytes each.</summary>
    static void Halve(ReadOnlySpan<uint> source, int width, int height, Span<uint> target, int nextWidth, int nextHeight)
    {
        for (int y = 0; y < nextHeight; y++)
        {
            var upper = source.Slice(2 * y * width, width);
            var lower = source.Slice(Math.Min(2 * y + 1, height - 1) * width, width);
            var row = target.Slice(y * nextWidth, nextWidth);
            for (int x = 0; x < row.Length; x++)
            {
                int left = 2 * x, right = Math.Min(left + 1, width - 1);
                uint a = upper[left], b = upper[right], c = lower[left], d = lower[right];
                uint even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + Half;
                uint odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + Half;
                row[x] = even >> 2 & EvenBytes | (odd >> 2 & EvenBytes) << 8;
            }
        }
    }

    static void Halve(ReadOnlySpan<byte> source, int width, int height, Span<byte> target, int nextWidth, int nextHeight)
    {
        for (int y = 0; y < nextHeight; y++)
        {
            int upper = 2 * y * width, lower = Math.Min(2 * y + 1, height - 1) * width;
            for (int x = 0; x < nextWidth; x++)
            {
                int left = 2 * x, right = Math.Min(left + 1, width - 1);
                target[y * nextWidth + x] = (byte)((source[upper + left] + source[upper + right] + source[lower + left] + source[lower + right] + 2) >> 2);
            }
        }
    }
}
