using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Concentus;

namespace engine.audio;

/// <summary>
/// A compressed sound: packets of 20 ms, each about a tenth of its original size. Reading can start at any frame, but the decoder needs a few packets
/// before it. That is why some precede the first frame; for loops they hold the end of the sound.
/// </summary>
/// <param name="file">The length in frames, the position of the first frame, the number of packets, their sizes, and the packets.</param>
public readonly ref struct PackedSound(ReadOnlySpan<byte> file, int channels)
{
    public const int PacketLength = Mixer.SampleRate / 50;

    /// <summary>Number of packets that the decoder needs before its output is right.</summary>
    public const int TuningIn = 8;

    const int HeaderSize = 3 * sizeof(int);

    readonly ReadOnlySpan<byte> _file = file;

    /// <summary>The length of the sound, in frames.</summary>
    public int Length => ReadNumber(0);

    /// <summary>Fills a span with samples from a frame on. Everything beyond the last packet is silent.</summary>
    public void Read(int firstFrame, Span<short> samples)
    {
        int frame = firstFrame + ReadNumber(1), count = ReadNumber(2), wanted = frame / PacketLength;
        var sizes = MemoryMarshal.Cast<byte, ushort>(_file.Slice(HeaderSize, count * sizeof(ushort)));
        var packets = _file[(HeaderSize + count * sizeof(ushort))..];
        using var decoder = OpusCodecFactory.CreateDecoder(Mixer.SampleRate, channels);
        Span<short> packet = stackalloc short[PacketLength * channels];
        int skipped = frame % PacketLength * channels;
        for (int i = 0; i < count && !samples.IsEmpty; packets = packets[sizes[i++]..])
        {
            if (i < wanted - TuningIn) continue;
            decoder.Decode(packets[..sizes[i]], packet, PacketLength);
            if (i < wanted) continue;
            var heard = packet[skipped..];
            heard = heard[..Math.Min(heard.Length, samples.Length)];
            heard.CopyTo(samples);
            samples = samples[heard.Length..];
            skipped = 0;
        }
        samples.Clear();
    }

    int ReadNumber(int index) => BinaryPrimitives.ReadInt32LittleEndian(_file[(index * sizeof(int))..]);
}
