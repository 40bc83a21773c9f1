using engine.audio;

namespace engine.content;

/// <summary>A sound of the catalogue: its file, and how to play it.</summary>
/// <param name="Length">In frames.</param>
/// <inheritdoc cref="AudioClip"/>
public sealed record ClipEntry(
    string Name, string Bank, FileEntry File, int Channels, int Length, bool Loops, Bus Bus, float FadeIn, float FadeOut, float Variation, float Crowd,
    IReadOnlyList<float> Parts)
{
    /// <param name="read">Reads the file; returns null if that fails.</param>
    internal AudioClip Create(Func<byte[]?> read)
    {
        // A long sound is read in parts while it plays. Its file stays in memory only as long as there is room.
        var known = new WeakReference<byte[]?>(null);
        return new AudioClip(Name, Channels, Length, ReadSamples)
        {
            Loops = Loops, Bus = Bus, FadeIn = FadeIn, FadeOut = FadeOut, Variation = Variation, Crowd = Crowd, Parts = Parts,
        };

        void ReadSamples(int first, Span<short> samples)
        {
            if (!known.TryGetTarget(out byte[]? file)) known.SetTarget(file = read());
            if (file != null) new PackedSound(file, Channels).Read(first, samples);
            else samples.Clear();
        }
    }

    internal void Write(BinaryWriter to)
    {
        to.Write(Name);
        to.Write(Bank);
        to.Write(File.Path);
        to.Write(File.Size);
        to.Write(File.Hash);
        to.Write(Channels);
        to.Write(Length);
        to.Write(Loops);
        to.Write((byte)Bus);
        to.Write(FadeIn);
        to.Write(FadeOut);
        to.Write(Variation);
        to.Write(Crowd);
        to.WriteAll(Parts, static (writer, part) => writer.Write(part));
    }

    internal static ClipEntry Read(BinaryReader from) => new(
        from.ReadString(), from.ReadString(), new FileEntry(from.ReadString(), from.ReadInt64(), from.ReadUInt64()), from.ReadInt32(), from.ReadInt32(),
        from.ReadBoolean(), (Bus)from.ReadByte(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(),
        from.ReadAll(static reader => reader.ReadSingle()));
}
