using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Text;

namespace builder;

/// <summary>
/// What took time to make, kept under a hash of everything it was made from: its ingredients, and the code that makes it. For
/// that the program carries along the code of the folders that make such things.
/// </summary>
public sealed class Cache(string folder)
{
    static readonly TimeSpan KeptUnused = TimeSpan.FromDays(3);
    static readonly ConcurrentDictionary<string, byte[]> Versions = new();

    /// <summary>The product of these ingredients, made by the call if it is not there.</summary>
    /// <param name="maker">A class of the folder whose code makes it.</param>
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
            byte[] product = make();
            Directory.CreateDirectory(folder);
            Files.Write(file, product);
            return product;
        }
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

    public void RemoveUnused()
    {
        if (!Directory.Exists(folder)) return;
        var limit = DateTime.UtcNow - KeptUnused;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            if (file.LastWriteTimeUtc < limit) file.Delete();
    }
}
