using System.Text;

namespace engine.content;

/// <summary>A file of the content, by its path below the folder of all content.</summary>
public sealed record FileEntry(string Path, long Size, ulong Hash);

/// <summary>A group as the catalogue knows it before it is loaded.</summary>
public sealed record GroupEntry(string Name, IReadOnlyList<FileEntry> Files, IReadOnlyList<string> Views, IReadOnlyList<string> Sprites)
{
    /// <summary>The file with everything but pixels.</summary>
    public const string MainFile = "group";

    public long Size => Files.Sum(static file => file.Size);
}

/// <summary>The list of all content in a folder.</summary>
public sealed class CatalogueFile
{
    public const string Name = "catalogue";

    public List<GroupEntry> Groups { get; init; } = [];

    /// <summary>Files that are loaded one by one, outside all groups.</summary>
    public List<FileEntry> Singles { get; init; } = [];

    public List<ClipEntry> Clips { get; init; } = [];

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.WriteAll(Groups, static (to, group) =>
        {
            to.Write(group.Name);
            to.WriteAll(group.Files, WriteFile);
            to.WriteAll(group.Views, static (to, name) => to.Write(name));
            to.WriteAll(group.Sprites, static (to, name) => to.Write(name));
        });
        writer.WriteAll(Singles, WriteFile);
        writer.WriteAll(Clips, static (to, clip) => clip.Write(to));
    }

    /// <summary>An empty list for a folder without content.</summary>
    public static CatalogueFile Read(string folder)
    {
        string path = Path.Combine(folder, Name);
        if (!File.Exists(path)) return new CatalogueFile();
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)), Encoding.UTF8);
        return new CatalogueFile
        {
            Groups = reader.ReadAll(static from => new GroupEntry(
                from.ReadString(), from.ReadAll(ReadFile), from.ReadAll(static from => from.ReadString()), from.ReadAll(static from => from.ReadString()))),
            Singles = reader.ReadAll(ReadFile),
            Clips = reader.ReadAll(ClipEntry.Read),
        };
    }

    static void WriteFile(BinaryWriter to, FileEntry file)
    {
        to.Write(file.Path);
        to.Write(file.Size);
        to.Write(file.Hash);
    }

    static FileEntry ReadFile(BinaryReader from) => new(from.ReadString(), from.ReadInt64(), from.ReadUInt64());
}
