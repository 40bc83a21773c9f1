using System.IO.Hashing;

namespace engine.content;

/// <summary>Groups that are downloaded on demand and kept in a folder of the player. Their versions do not change during a run.</summary>
public sealed class RemoteContent
{
    /// <summary>The content build puts the host's files into a folder with this ending.</summary>
    public const string HostEnding = "-host";

    readonly HostFiles _host;
    readonly string _cache, _list;
    readonly Dictionary<string, GroupEntry> _groups;
    readonly Dictionary<string, FileEntry> _files;

    /// <param name="address">Address of the content folder on the host.</param>
    /// <param name="cache">Folder for downloads and for the host's latest list of files.</param>
    /// <param name="folder">The content that came with the game, including the host's list at that time.</param>
    public RemoteContent(string address, string cache, string folder)
    {
        _host = new HostFiles(address);
        _cache = cache;
        string first = Path.Combine(folder + HostEnding, CatalogueFile.Name);
        // Another build of the game has other groups, so the stored list does not apply.
        string build = File.Exists(first) ? Convert.ToHexStringLower(XxHash3.Hash(File.ReadAllBytes(first))) : "none";
        _list = Path.Combine(cache, $"{CatalogueFile.Name}-{build}");
        var list = (File.Exists(_list) ? CatalogueFile.Read(File.ReadAllBytes(_list)) : null) ?? CatalogueFile.Read(folder + HostEnding);
        _groups = list.Groups.ToDictionary(static group => group.Name);
        _files = _groups.Values.SelectMany(static group => group.Files).ToDictionary(static file => file.Path);
    }

    public IEnumerable<GroupEntry> Groups => _groups.Values;

    /// <summary>Bytes of a group that are still to be downloaded; 0 if it is complete or came with the game.</summary>
    public long GetMissingSize(string group) => _groups.TryGetValue(group, out var entry) ? GetMissing(entry).Sum(static file => file.Size) : 0;

    /// <summary>Starts to download the missing files of a group.</summary>
    public Download Download(string group) => new(_groups.TryGetValue(group, out var entry) ? [.. GetMissing(entry)] : [], Fetch);

    /// <summary>Deletes the downloaded files of a group. Pictures of it that are still shown become empty.</summary>
    public void Clear(string group)
    {
        if (!_groups.TryGetValue(group, out var entry)) return;
        foreach (string file in entry.Files.Select(PathOf).Where(static file => Directory.Exists(Path.GetDirectoryName(file))))
        {
            File.Delete(file);
            File.Delete(file + HostFiles.PartEnding);
        }
    }

    /// <summary>
    /// Checks whether the host has newer files, and prepares them for the next start. They replace the player's files only once all of them have
    /// arrived.
    /// </summary>
    /// <param name="room">Bytes that may be written.</param>
    /// <exception cref="IOException">The files did not arrive.</exception>
    public async Task<bool> Update(long room, CancellationToken cancel = default)
    {
        byte[] offered = await _host.Read(CatalogueFile.Name);
        var list = CatalogueFile.Read(offered) ?? throw new InvalidDataException("The list of the content host is damaged");
        if (list.Files.FirstOrDefault(static file => !HostFiles.IsPlain(file.Path)) is { } stray)
            throw new InvalidDataException($"The content host names '{stray.Path}', which is outside the content folder");
        FileEntry[] missing = [.. list.Groups.Where(group => _groups.ContainsKey(group.Name) && GetMissingSize(group.Name) == 0).SelectMany(GetMissing)];
        if (missing.Sum(static file => file.Size) > room) throw new IOException("The disk is too full for the new packs");
        using var download = new Download(missing, Fetch);
        await download.Task.WaitAsync(cancel);
        if (download.Failure != null) throw new IOException(download.Failure.Message, download.Failure);
        bool isNew = !list.Files.ToHashSet().SetEquals(_files.Values);
        if (isNew)
        {
            Directory.CreateDirectory(_cache);
            await File.WriteAllBytesAsync(_list + ".new", offered, cancel);
            File.Move(_list + ".new", _list, overwrite: true);
        }
        RemoveOld(list);
        return isNew;
    }

    /// <summary>Returns the local path of a downloaded file.</summary>
    internal string Locate(string path) => _files.TryGetValue(path, out var file) ? PathOf(file) : path;

    IEnumerable<FileEntry> GetMissing(GroupEntry group) => group.Files.Where(file => !file.IsThere(PathOf(file)));

    Task Fetch(FileEntry file, Action<long> count, CancellationToken cancel) => _host.Fetch(file, PathOf(file), count, cancel);

    /// <summary>Deletes files that neither this run nor the next one needs.</summary>
    void RemoveOld(CatalogueFile next)
    {
        if (!Directory.Exists(_cache)) return;
        var wanted = _files.Values.Concat(next.Files).Select(PathOf).SelectMany(static file => new[] { file, file + HostFiles.PartEnding })
            .Append(_list).ToHashSet();
        foreach (string file in Directory.EnumerateFiles(_cache, "*", SearchOption.AllDirectories))
            if (!wanted.Contains(file)) File.Delete(file);
    }

    /// <summary>Each version of a file has its own name, so that an old one is never mistaken for a new one.</summary>
    string PathOf(FileEntry file) => Path.Combine(_cache, $"{file.Path}-{file.Hash:x16}");
}
