using System.Runtime.InteropServices;
using engine.audio;

namespace engine.content;

/// <summary>A sound of the catalogue: where its samples lie and how it is meant to be played.</summary>
/// <param name="FadeOut">Seconds over which it dies away when it is stopped gently.</param>
public sealed record ClipEntry(string Name, FileEntry File, int Channels, bool Loops, Bus Bus, float Volume, float FadeOut)
{
    /// <summary>What stands before the samples in a WAV file as the content build writes it.</summary>
    public const int HeaderSize = 44;

    /// <summary>Silence, and a line in the log, for a file that cannot be read.</summary>
    internal static short[] ReadSamples(string path)
    {
        try
        {
            return MemoryMarshal.Cast<byte, short>(System.IO.File.ReadAllBytes(path).AsSpan(HeaderSize)).ToArray();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentOutOfRangeException)
        {
            Log.Error($"The sound {path} cannot be read: {failure.Message}");
            return [];
        }
    }

    internal void Write(BinaryWriter to)
    {
        to.Write(Name);
        to.Write(File.Path);
        to.Write(File.Size);
        to.Write(File.Hash);
        to.Write(Channels);
        to.Write(Loops);
        to.Write((byte)Bus);
        to.Write(Volume);
        to.Write(FadeOut);
    }

    internal static ClipEntry Read(BinaryReader from) => new(
        from.ReadString(), new FileEntry(from.ReadString(), from.ReadInt64(), from.ReadUInt64()), from.ReadInt32(),
        from.ReadBoolean(), (Bus)from.ReadByte(), from.ReadSingle(), from.ReadSingle());
}
