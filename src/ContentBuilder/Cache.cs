using System.IO.Hashing;
using System.Text;

namespace builder;

/// <summary>
/// What took time to make, kept under a hash of everything it was made from. Each version of the builder makes its products
/// anew.
/// </summary>
public sealed class Cache(string folder)
{
    static readonly byte[] BuilderVersion = typeof(Cache).Module.ModuleVersionId.ToByteArray();
    static readonly TimeSpan KeptUnused = TimeSpan.FromDays(3);

    /// <summary>The product of these ingredients, made by the call if it is not there.</summary>
    public byte[] Get(string ingredients, Func<byte[]> make)
    {
        string file = Path.Combine(folder, Hash(ingredients));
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

    public static string Hash(string ingredients)
    {
        var hash = new XxHash128();
        hash.Append(BuilderVersion);
        hash.Append(Encoding.UTF8.GetBytes(ingredients));
        return Convert.ToHexStringLower(hash.GetCurrentHash());
    }

    public void RemoveUnused()
    {
        if (!Directory.Exists(folder)) return;
        var limit = DateTime.UtcNow - KeptUnused;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            if (file.LastWriteTimeUtc < limit) file.Delete();
    }
}
