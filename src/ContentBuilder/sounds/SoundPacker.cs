/*
 * Encodes 16-bit samples with Opus and puts the packets into one byte array behind a small header.
 * The only method feeds the encoder packet by packet, starting some packets before the first
 * sample, and notes the size of each packet because the sizes vary. The header tells a reader how
 * many frames to skip and how many to keep.
 */
using System.Runtime.InteropServices;
using Concentus;
using Concentus.Enums;
using engine.audio;

namespace builder.sounds;

/// <summary>Writes recordings in the format that <see cref="PackedSound"/> reads.</summary>
public static class SoundPacker
{
    /// <summary>
    /// The first two are bits per second. The third is in bytes and limits the buffer for one
    /// packet, so each size fits into a ushort.
    /// </summary>
    const int BitsOfOneChannel = 72_000, BitsOfTwoChannels = 128_000, LargestPacket = 1500;

    /// <param name="samples">The samples of two channels alternate.</param>
    /// <param name="loops">Whether the recording repeats without a seam.</param>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels, bool loops)
    {
        // Native libraries could produce different files on different computers.
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        using var encoder = OpusCodecFactory.CreateEncoder(Recording.Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = channels == 1 ? BitsOfOneChannel : BitsOfTwoChannels;
        encoder.Complexity = 10;
        const int Before = PackedSound.TuningIn * PackedSound.PacketLength;
        // Lengths count frames, one sample per channel. The recording begins after the lead-in
        // plus the encoder's own delay.
        int length = samples.Length / channels, offset = Before + encoder.Lookahead;
        // Rounds up and adds one packet. With packets of 100 frames, offset 250 and length 300
        // give 649 / 100 + 1 = 7.
        int count = (offset + length + PackedSound.PacketLength - 1) / PackedSound.PacketLength + 1;
        var sizes = new ushort[count];
        var packets = new MemoryStream();
        short[] packet = new short[PackedSound.PacketLength * channels];
        byte[] packed = new byte[LargestPacket];
        for (int i = 0; i < count; i++)
        {
            for (int at = 0; at < PackedSound.PacketLength; at++)
            {
                int frame = i * PackedSound.PacketLength + at - Before;
                // The second remainder makes negative frames positive: with length 100, frame -3
                // becomes 97, so the lead-in holds the end of the loop. Without loops, frames
                // outside the recording are silent.
                if (loops) frame = (frame % length + length) % length;
                for (int channel = 0; channel < channels; channel++)
                    packet[at * channels + channel] = frame >= 0 && frame < length ? samples[frame * channels + channel] : (short)0;
            }
            sizes[i] = (ushort)encoder.Encode(packet, PackedSound.PacketLength, packed, packed.Length);
            packets.Write(packed, 0, sizes[i]);
        }
        // The order is fixed: three ints, then one ushort per packet, then the packets without
        // separators, which can be told apart only by adding up the sizes.
        return [.. MemoryMarshal.AsBytes<int>([length, offset, count]), .. MemoryMarshal.AsBytes(sizes.AsSpan()), .. packets.ToArray()];
    }
}
