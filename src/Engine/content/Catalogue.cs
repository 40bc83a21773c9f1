using System.Text;
using engine.audio;
using engine.draw;
using engine.templates;

namespace engine.content;

/// <summary>All content of the game, by group and name. Missing assets are logged and never stop the game.</summary>
public sealed class Catalogue : IContentCatalogue
{
    readonly string _folder;
    readonly Templates? _templates;
    readonly Dictionary<string, ContentGroup> _groups = [];
    readonly Dictionary<string, SingleAsset> _singles = [];
    readonly Dictionary<string, FileEntry> _files;
    readonly FileEntry[] _ownFiles;
    readonly Dictionary<string, ContentGroup> _groupOfSprite = [];
    readonly Dictionary<string, SoundBank> _banks;
    readonly ContentFiles _contentFiles = new();

    /// <param name="folder">The output folder of the content build.</param>
    /// <param name="templates">Receives the views of the groups.</param>
    /// <param name="remote">Groups to download, even if the folder has them. Until then they are known but cannot be loaded.</param>
    public Catalogue(string folder, Templates? templates = null, RemoteContent? remote = null)
    {
        _folder = folder;
        _templates = templates;
        Remote = remote;
        templates?.Values.Add(FindSprite);
        var list = CatalogueFile.Read(folder);
        if (list.Groups.Count == 0) Log.Error($"There is no content in {folder}: ./play builds it");
        foreach (var group in list.Groups) Add(group, Locate);
        foreach (var group in remote?.Groups ?? []) Add(group, remote!.Locate);
        _ownFiles = [.. list.Files];
        _files = list.Singles.ToDictionary(static file => file.Path);
        _banks = list.Clips.GroupBy(static clip => clip.Bank)
            .ToDictionary(static bank => bank.Key,
                bank => new SoundBank(bank.Key, bank.Select(clip => clip.Create(() => _contentFiles.Read(clip.File, Locate(clip.File.Path))))));
    }

    public IEnumerable<string> Groups => _groups.Keys;
    public RemoteContent? Remote { get; }

    public event Action<string>? DamageFound
    {
        add => _contentFiles.DamageFound += value;
        remove => _contentFiles.DamageFound -= value;
    }

    public bool HasGroup(string group) => _groups.ContainsKey(group);

    /// <summary>The names of the views that a group holds.</summary>
    public IEnumerable<string> GetViews(string group) => _groups.GetValueOrDefault(group)?.Entry.Views ?? [];

    IContentLoad IContentCatalogue.LoadGroup(string group) => LoadGroup(group);
    IContentLoad IContentCatalogue.LoadAsset(string key) => LoadAsset(key);

    public ContentLoad LoadGroup(string group) =>
        new(_groups.TryGetValue(group, out var known) ? known : new SingleAsset(group, static () => null));

    /// <summary>A single asset by its key: the name of a view or sprite, or a path such as "Levels/12.json".</summary>
    public ContentLoad LoadAsset(string key)
    {
        if (!_singles.TryGetValue(key, out var asset)) _singles.Add(key, asset = new SingleAsset(key, () => LoadSingle(key)));
        return new ContentLoad(asset);
    }

    /// <summary>Finds a sprite of any group. Its pixels are loaded when it is first drawn, even if its group is not.</summary>
    public Sprite? FindSprite(string name)
    {
        if (!_groupOfSprite.TryGetValue(name, out var group)) return null;
        try
        {
            group.Load();
            return group.Find<Sprite>(name);
        }
        catch (Exception failure)
        {
            Log.Error($"The sprite {name} cannot be loaded: {failure.Message}");
            return null;
        }
    }

    public IReadOnlyList<string> FindDamage() =>
        [.. _ownFiles.Select(file => (file, Place: Locate(file.Path))).Where(static one => !one.file.IsThere(one.Place)).Select(static one => one.Place)];

    /// <summary>Returns the first file that differs from what the build has written.</summary>
    /// <param name="paths">Paths relative to the content folder. Unlisted files are not checked.</param>
    public string? FindChanged(params string[] paths) => _ownFiles.Where(file => paths.Contains(file.Path))
        .Select(file => (file, Place: Locate(file.Path))).FirstOrDefault(static one => !one.file.IsWhole(one.Place)).Place;

    public bool HasFile(string path) => _files.ContainsKey(path);

    public SoundBank? FindBank(string bank) => _banks.GetValueOrDefault(bank);

    object? LoadSingle(string key)
    {
        if (_files.TryGetValue(key, out var file)) return Encoding.UTF8.GetString(_contentFiles.Require(file, Locate(key)));
        return _templates?.Names.Contains(key) == true ? _templates.Find(key) : FindSprite(key);
    }

    void Add(GroupEntry entry, Func<string, string> locate)
    {
        var group = new ContentGroup(entry, locate, _templates, _contentFiles);
        _groups[entry.Name] = group;
        foreach (string sprite in entry.Sprites) _groupOfSprite[sprite] = group;
    }

    string Locate(string path) => Path.Combine(_folder, path);
}
