using System.IO.Hashing;
using engine.content;

namespace builder;

public static class Files
{
    /// <summary>Whether all files of the last build are unchanged.</summary>
    public static bool AreWhole(string folder)
    {
        var files = CatalogueFile.Read(folder).Files.ToArray();
        return files.Length > 0 && files.All(file => file.IsWhole(Path.Combine(folder, file.Path)));
    }

    /// <summary>Writes to a temporary file first, so that interrupted or simultaneous builds leave no incomplete files.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string aside = $"{path}.{Guid.NewGuid():N}.new";
        File.WriteAllBytes(aside, bytes);
        File.Move(aside, path, overwrite: true);
    }

    /// <summary>Writes a file and returns its entry for the catalogue.</summary>
    public static FileEntry Write(string folder, string path, byte[] bytes)
    {
        var entry = new FileEntry(path, bytes.Length, XxHash3.HashToUInt64(bytes));
        string file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        if (!File.Exists(file) || new FileInfo(file).Length != bytes.Length || !File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) Write(file, bytes);
        return entry;
    }
}
