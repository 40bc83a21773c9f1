using System.IO.Hashing;

namespace engine.content;

/// <summary>
/// Groups that do not come with the game but are fetched from a content host when they are wanted, and kept in a folder of the
/// player's. The host is a folder here; what it offers stays the same for the whole run.
/// </summary>
public sealed class RemoteContent
{
    readonly string _host, _cache;
    readonly Dictionary<string, GroupEntry> _groups;
    readonly Dictionary<string, FileEntry> _files;

    /// <param name="cache">Also keeps the host's catalogue, for starts without a connection.</param>
    public RemoteContent(string host, string cache)
    {
        (_host, _cache) = (host, cache);
        if (!File.Exists(Path.Combine(cache, CatalogueFile.Name))) Update();
        _groups = CatalogueFile.Read(cache).Groups.ToDictionary(static group => group.Name);
        _files = _groups.Values.SelectMany(static group => group.Files).ToDictionary(static file => file.Path);
    }

    public IEnumerable<GroupEntry> Groups => _groups.Values;

    /// <summary>The size of everything that was downloaded, in bytes.</summary>
    public long CacheSize => !Directory.Exists(_cache) ? 0
        : new DirectoryInfo(_cache).EnumerateFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length);

    /// <summary>Bytes of a group that are still to be downloaded; 0 when it is complete, and for groups that come with the game.</summary>
    public long GetMissingSize(string group) =>
        _groups.TryGetValue(group, out var entry) ? entry.Files.Where(file => !IsKept(file)).Sum(static file => file.Size) : 0;

    /// <summary>Begins to fetch what is missing of a group.</summary>
    public Download Download(string group) =>
        new(_groups.TryGetValue(group, out var entry) ? [.. entry.Files.Where(file => !IsKept(file))] : [], Fetch);

    /// <summary>Deletes what was downloaded of a group. Pictures of it that are still shown turn empty.</summary>
    public void Clear(string group)
    {
        if (!_groups.TryGetValue(group, out var entry)) return;
        foreach (var file in entry.Files) File.Delete(PathOf(file));
    }

    /// <summary>Looks whether the host has something new, and takes it over for the next start.</summary>
    public async Task<bool> CheckForUpdate()
    {
        string now = Path.Combine(_host, CatalogueFile.Name), known = Path.Combine(_cache, CatalogueFile.Name);
        byte[] offered = await File.ReadAllBytesAsync(now);
        if (File.Exists(known) && (await File.ReadAllBytesAsync(known)).AsSpan().SequenceEqual(offered)) return false;
        Update();
        return true;
    }

    /// <summary>Where a file of a remote group lies once it is downloaded.</summary>
    internal string Locate(string path) => _files.TryGetValue(path, out var file) ? PathOf(file) : path;

    void Update()
    {
        string offered = Path.Combine(_host, CatalogueFile.Name);
        if (!File.Exists(offered)) return;
        Directory.CreateDirectory(_cache);
        File.Copy(offered, Path.Combine(_cache, CatalogueFile.Name), overwrite: true);
    }

    async Task Fetch(FileEntry file, Action<int> count, CancellationToken cancel)
    {
        string target = PathOf(file), aside = target + ".part";
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var hash = new XxHash3();
        byte[] buffer = new byte[1 << 18];
        await using (var from = File.OpenRead(Path.Combine(_host, file.Path)))
        await using (var to = File.Create(aside))
        {
            for (int read; (read = await from.ReadAsync(buffer, cancel)) > 0; count(read))
            {
                hash.Append(buffer.AsSpan(0, read));
                await to.WriteAsync(buffer.AsMemory(0, read), cancel);
            }
        }
        if (hash.GetCurrentHashAsUInt64() != file.Hash) throw new IOException($"{file.Path} arrived damaged");
        File.Move(aside, target, overwrite: true);
    }

    bool IsKept(FileEntry file) => new FileInfo(PathOf(file)) is { Exists: true } kept && kept.Length == file.Size;

    /// <summary>Each version of a file has a name of its own, so that an old one is never taken for the new.</summary>
    string PathOf(FileEntry file) => Path.Combine(_cache, $"{file.Path}-{file.Hash:x16}");
}
