using System.IO.Hashing;
using System.Text;

namespace engine.content;

/// <summary>A file of the content, by its path below the folder of all content.</summary>
public sealed record FileEntry(string Path, long Size, ulong Hash)
{
    /// <summary>Whether it is there, and as long as it should be. What is in it is looked at when it is read.</summary>
    public bool IsThere(string place) => new FileInfo(place) is { Exists: true } file && file.Length == Size;

    /// <summary>Whether it is still as the build has written it.</summary>
    /// <param name="place">Where it lies.</param>
    public bool IsWhole(string place) =>
        new FileInfo(place) is { Exists: true } file && file.Length == Size && XxHash3.HashToUInt64(File.ReadAllBytes(place)) == Hash;

    /// <param name="place">Where it lies.</param>
    /// <exception cref="InvalidDataException">It is not as the build has written it.</exception>
    public byte[] Read(string place)
    {
        byte[] bytes = File.ReadAllBytes(place);
        return XxHash3.HashToUInt64(bytes) == Hash ? bytes : throw new InvalidDataException($"{place} is damaged, or was built anew since the game began");
    }
}

/// <summary>A group as the catalogue knows it before it is loaded.</summary>
public sealed record GroupEntry(string Name, IReadOnlyList<FileEntry> Files, IReadOnlyList<string> Views, IReadOnlyList<string> Sprites)
{
    /// <summary>The file with everything but pixels.</summary>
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

    /// <summary>The file, which ends with a hash of all before it.</summary>
    public byte[] Write()
    {
        var stream = new MemoryStream();
        Write(stream);
        return [.. stream.ToArray(), .. XxHash3.Hash(stream.ToArray())];
    }

    /// <summary>An empty list for a folder without content, and for one whose list is damaged.</summary>
    public static CatalogueFile Read(string folder)
    {
        string path = Path.Combine(folder, Name);
        if (!File.Exists(path)) return new CatalogueFile();
        if (Read(File.ReadAllBytes(path)) is { } list) return list;
        Log.Error($"{path} is damaged");
        return new CatalogueFile();
    }

    /// <summary>Null when the bytes are damaged.</summary>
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
