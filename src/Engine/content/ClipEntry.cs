using System.Runtime.InteropServices;
using engine.audio;

namespace engine.content;

/// <summary>A sound of the catalogue: where its samples lie and how it is meant to be played.</summary>
/// <inheritdoc cref="AudioClip"/>
public sealed record ClipEntry(
    string Name, string Bank, FileEntry File, int Channels, bool Loops, Bus Bus, float FadeIn, float FadeOut, float Variation, float Crowd)
{
    /// <summary>What stands before the samples in a WAV file as the content build writes it.</summary>
    public const int HeaderSize = 44;

    /// <param name="path">Where the file lies.</param>
    internal AudioClip Create(string path, ReadFiles readFiles)
    {
        int frameSize = Channels * sizeof(short), length = (int)(File.Size - HeaderSize) / frameSize;
        return new AudioClip(Name, Channels, length, (first, samples) =>
        {
            ReadSamples(path, HeaderSize + (long)first * frameSize, samples);
            readFiles.Check(File, path);
        })
        {
            Loops = Loops, Bus = Bus, FadeIn = FadeIn, FadeOut = FadeOut, Variation = Variation, Crowd = Crowd,
        };
    }

    /// <summary>Silence, and a line in the log, for a file that cannot be read.</summary>
    static void ReadSamples(string path, long offset, Span<short> samples)
    {
        try
        {
            using var file = System.IO.File.OpenHandle(path);
            var bytes = MemoryMarshal.AsBytes(samples);
            if (RandomAccess.Read(file, bytes, offset) == bytes.Length) return;
            Log.Error($"The sound {path} is damaged");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The sound {path} cannot be read: {failure.Message}");
        }
        samples.Clear();
    }

    internal void Write(BinaryWriter to)
    {
        to.Write(Name);
        to.Write(Bank);
        to.Write(File.Path);
        to.Write(File.Size);
        to.Write(File.Hash);
        to.Write(Channels);
        to.Write(Loops);
        to.Write((byte)Bus);
        to.Write(FadeIn);
        to.Write(FadeOut);
        to.Write(Variation);
        to.Write(Crowd);
    }

    internal static ClipEntry Read(BinaryReader from) => new(
        from.ReadString(), from.ReadString(), new FileEntry(from.ReadString(), from.ReadInt64(), from.ReadUInt64()), from.ReadInt32(),
        from.ReadBoolean(), (Bus)from.ReadByte(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
}
