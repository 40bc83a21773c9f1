using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Text;

namespace builder;

/// <summary>
/// Stores expensive results under a hash of everything they depend on: their ingredients, and the source code that makes them. For this the program
/// contains the source code of the relevant folders.
/// </summary>
public sealed class Cache(string folder)
{
    static readonly TimeSpan KeptUnused = TimeSpan.FromDays(3);
    static readonly ConcurrentDictionary<string, byte[]> Versions = new();

    /// <summary>Returns the stored result, or makes it.</summary>
    /// <param name="maker">A class in the folder whose source code makes it.</param>
    public byte[] Get(Type maker, string ingredients, Func<byte[]> make)
    {
        string file = Path.Combine(folder, Hash(maker, ingredients));
        try
        {
            byte[] known = File.ReadAllBytes(file);
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            return known;
        }
        catch (IOException)
        {
            return Store(file, make());
        }
    }

    /// <summary>Makes the result if it is not stored yet, and returns its size in bytes.</summary>
    /// <param name="maker">A class in the folder whose source code makes it.</param>
    public long Prepare(Type maker, string ingredients, Func<byte[]> make)
    {
        var file = new FileInfo(Path.Combine(folder, Hash(maker, ingredients)));
        if (!file.Exists) return Store(file.FullName, make()).Length;
        file.LastWriteTimeUtc = DateTime.UtcNow;
        return file.Length;
    }

    public void RemoveUnused()
    {
        if (!Directory.Exists(folder)) return;
        var limit = DateTime.UtcNow - KeptUnused;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            if (file.LastWriteTimeUtc < limit) file.Delete();
    }

    byte[] Store(string file, byte[] product)
    {
        Directory.CreateDirectory(folder);
        Files.Write(file, product);
        return product;
    }

    static string Hash(Type maker, string ingredients)
    {
        var hash = new XxHash128();
        hash.Append(Versions.GetOrAdd(maker.Namespace!.Split('.')[^1], FindVersion));
        hash.Append(Encoding.UTF8.GetBytes(ingredients));
        return Convert.ToHexStringLower(hash.GetCurrentHash());
    }

    static byte[] FindVersion(string code)
    {
        var hash = new XxHash128();
        var program = typeof(Cache).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(name => name.StartsWith($"code/{code}/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal))
        {
            using var file = program.GetManifestResourceStream(name)!;
            hash.Append(file);
        }
        return hash.GetCurrentHash();
    }
}
