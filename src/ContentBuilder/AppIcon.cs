using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;
using builder.painting;
using SkiaSharp;

namespace builder;

/// <summary>The game's icon, drawn like all other pictures and written in the formats of each system.</summary>
static class AppIcon
{
    /// <summary>Path of its recipe within the content folder.</summary>
    public const string Recipe = "icon.xml";

    /// <summary>The file from which the window takes its icon.</summary>
    public const string Name = "icon.png";

    /// <summary>The largest size in an icon file for Windows, where it is stored as zero.</summary>
    const int Size = 256;

    const int IcoHeader = 22, IcnsHeader = 16;

    public static byte[] ToPng(SpritePixels drawn)
    {
        using var whole = new SKBitmap(new SKImageInfo(drawn.Left * 2 + drawn.Width, drawn.Top * 2 + drawn.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var target = MemoryMarshal.AsBytes(whole.GetPixelSpan());
        for (int y = 0; y < drawn.Height; y++) drawn.Row(y).CopyTo(target[((drawn.Top + y) * whole.RowBytes + drawn.Left * 4)..]);
        using var small = whole.Resize(new SKImageInfo(Size, Size), new SKSamplingOptions(SKCubicResampler.Mitchell));
        using var png = small.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>Wraps a PNG for Windows (.ico) or macOS (.icns).</summary>
    public static byte[] Wrap(byte[] png, string ending) => [.. ending == ".icns" ? HeadForMac(png.Length) : HeadForWindows(png.Length), .. png];

    static byte[] HeadForWindows(int length)
    {
        byte[] head = new byte[IcoHeader];
        // One icon, one plane, 32 bits a pixel.
        (head[2], head[4], head[10], head[12]) = (1, 1, 1, 32);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(14), length);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(18), IcoHeader);
        return head;
    }

    static byte[] HeadForMac(int length)
    {
        byte[] head = [.. Encoding.ASCII.GetBytes("icns"), .. new byte[4], .. Encoding.ASCII.GetBytes("ic08"), .. new byte[4]];
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), IcnsHeader + length);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(12), IcnsHeader - 8 + length);
        return head;
    }
}
