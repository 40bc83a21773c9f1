using System.Runtime.InteropServices;
using K4os.Compression.LZ4;

namespace engine.content;

/// <summary>
/// The compressed pixels of a texture, in blocks that all cores unpack in parallel. The file begins with the number of blocks and the compressed size
/// of each.
/// </summary>
public static class PackedPixels
{
    const int BlockSize = 1 << 20;

    public static byte[] Pack(byte[] pixels)
    {
        var blocks = pixels.Chunk(BlockSize).Select(static block =>
        {
            byte[] packed = new byte[LZ4Codec.MaximumOutputSize(block.Length)];
            return packed[..LZ4Codec.Encode(block, packed, LZ4Level.L09_HC)];
        }).ToArray();
        int[] head = [blocks.Length, .. blocks.Select(static block => block.Length)];
        return [.. MemoryMarshal.AsBytes(head.AsSpan()), .. blocks.SelectMany(static block => block)];
    }

    /// <param name="pixels">Must have exactly the unpacked size.</param>
    public static unsafe void Unpack(byte[] file, Span<byte> pixels)
    {
        int count = BitConverter.ToInt32(file), size = pixels.Length;
        int[] starts = new int[count + 1];
        starts[0] = (count + 1) * sizeof(int);
        for (int i = 0; i < count; i++) starts[i + 1] = starts[i] + BitConverter.ToInt32(file, (i + 1) * sizeof(int));
        fixed (byte* target = pixels)
        {
            nint address = (nint)target;
            Parallel.For(0, count, i =>
            {
                int first = i * BlockSize;
                LZ4Codec.Decode(file.AsSpan(starts[i]..starts[i + 1]), new Span<byte>((byte*)address + first, Math.Min(BlockSize, size - first)));
            });
        }
    }
}
