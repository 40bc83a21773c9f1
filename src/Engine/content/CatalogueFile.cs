using System.IO.Hashing;
using System.Text;

namespace engine.content;

/// <summary>A file of the content, with its path relative to the content folder.</summary>
public sealed record FileEntry(string Path, long Size, ulong Hash)
{
    /// <summary>Whether the file exists and has the right size. Its content is checked when it is read.</summary>
    public bool IsThere(string place) => new FileInfo(place) is { Exists: true } file && file.Length == Size;

    /// <summary>Whether the file is unchanged since the build.</summary>
    /// <param name="place">The file's location.</param>
    public bool IsWhole(string place) =>
        new FileInfo(place) is { Exists: true } file && file.Length == Size && XxHash3.HashToUInt64(File.ReadAllBytes(place)) == Hash;

    /// <param name="place">The file's location.</param>
    /// <exception cref="InvalidDataException">The file has changed since the build.</exception>
    public byte[] Read(string place)
    {
        byte[] bytes = File.ReadAllBytes(place);
        return XxHash3.HashToUInt64(bytes) == Hash ? bytes : throw new InvalidDataException($"{place} is damaged, or was rebuilt after the game had started");
    }
}

/// <summary>A group as the catalogue describes it before it is loaded.</summary>
public sealed record GroupEntry(string Name, IReadOnlyList<FileEntry> Files, IReadOnlyList<string> Views, IReadOnlyList<string> Sprites)
{
    /// <summary>Name of the file that holds everything but pixels.</summary>
    public const string MainFile = "group";

    public long Size => Files.Sum(static file => file.Size);

    internal FileEntry Main => Files.Single(file => file.Path == $"{Name}/{MainFile}");
}

/// <summary>The list of all content in a folder.</summary>
public sealed class CatalogueFile
{
    public const string Name = "catalogue";

    public List<GroupEntry> Groups { get; init; } = [];

    /// <summary>Files that are loaded one by one, outside all groups.</summary>
    public List<FileEntry> Singles { get; init; } = [];

    public List<ClipEntry> Clips { get; init; } = [];

    public IEnumerable<FileEntry> Files => Groups.SelectMany(static group => group.Files).Concat(Singles).Concat(Clips.Select(static clip => clip.File));

    void Write(Stream stream)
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

    /// <summary>The contents of the file, ending with a hash of everything before it.</summary>
    public byte[] Write()
    {
        var stream = new MemoryStream();
        Write(stream);
        return [.. stream.ToArray(), .. XxHash3.Hash(stream.ToArray())];
    }

    /// <summary>Returns an empty list if the folder has no content, or if its list is damaged.</summary>
    public static CatalogueFile Read(string folder)
    {
        string path = Path.Combine(folder, Name);
        if (!File.Exists(path)) return new CatalogueFile();
        if (Read(File.ReadAllBytes(path)) is { } list) return list;
        Log.Error($"{path} is damaged");
        return new CatalogueFile();
    }

    /// <summary>Returns null if the bytes are damaged.</summary>
    public static CatalogueFile? Read(byte[] bytes)
    {
        int length = Math.Max(bytes.Length - sizeof(ulong), 0);
        if (!XxHash3.Hash(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length))) return null;
        using var reader = new BinaryReader(new MemoryStream(bytes, 0, length), Encoding.UTF8);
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
