using System.IO.Hashing;
using System.Text;

namespace builder;

/// <summary>Quickly detects changes since the last build, by the names, sizes and times of all relevant files.</summary>
public sealed class Stamp
{
    readonly string _file;
    readonly byte[] _now;

    public Stamp(string file, string content)
    {
        _file = file;
        var hash = new XxHash128();
        foreach (string path in Directory.EnumerateFiles(AppContext.BaseDirectory, "*.dll").Concat(List(content)).Order(StringComparer.Ordinal))
        {
            var info = new FileInfo(path);
            hash.Append(Encoding.UTF8.GetBytes($"{path} {info.Length} {info.LastWriteTimeUtc.Ticks}"));
        }
        _now = hash.GetCurrentHash();
    }

    public bool IsCurrent => File.Exists(_file) && File.ReadAllBytes(_file).AsSpan().SequenceEqual(_now);

    public void Save() => Files.Write(_file, _now);

    /// <summary>Installed packages are represented by the files that list them.</summary>
    static IEnumerable<string> List(string content) =>
        Directory.EnumerateFiles(content).Concat(Directory.EnumerateDirectories(content)
            .Where(static folder => Path.GetFileName(folder) != Packages.Folder)
            .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)));
}
