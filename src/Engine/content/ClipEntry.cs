using engine.audio;

namespace engine.content;

/// <summary>A sound of the catalogue: where its samples lie and how it is meant to be played.</summary>
/// <param name="Frames">Its length in samples of one channel.</param>
/// <param name="FadeOut">Seconds over which it dies away when it is stopped gently.</param>
public sealed record ClipEntry(string Name, FileEntry File, int Channels, int Frames, bool Loops, Bus Bus, float Volume, float FadeOut)
{
    internal void Write(BinaryWriter to)
    {
        to.Write(Name);
        to.Write(File.Path);
        to.Write(File.Size);
        to.Write(File.Hash);
        to.Write(Channels);
        to.Write(Frames);
        to.Write(Loops);
        to.Write((byte)Bus);
        to.Write(Volume);
        to.Write(FadeOut);
    }

    internal static ClipEntry Read(BinaryReader from) => new(
        from.ReadString(), new FileEntry(from.ReadString(), from.ReadInt64(), from.ReadUInt64()), from.ReadInt32(), from.ReadInt32(),
        from.ReadBoolean(), (Bus)from.ReadByte(), from.ReadSingle(), from.ReadSingle());
}
