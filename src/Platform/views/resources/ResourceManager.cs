/*
 * Serves content by group and name from the content catalogue, with downloaded updates taking
 * precedence for records, configuration, level and mini-game files. Initialize must run before
 * groups are requested, because it fills _groups and _views; the constructor only stores its
 * partners, creates the scene table and starts the loading routine. Lookups in a group go through
 * GetLoaded, which may load the group on the spot. Single assets take another path:
 * LoadCachedResource starts a load that belongs to the caller until ReleaseCachedResource disposes
 * of it.
 */
using analytics;
using content;
using core;
using engine.content;
using engine.draw;
using engine.scene;
using engine.tasks;
using model.config;
using Newtonsoft.Json;
using System.Text;

namespace views.resources;

/// <inheritdoc cref="IResourceManager"/>
public sealed partial class ResourceManager : BaseController, IResourceManager
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("resource_manager_logger");
    readonly IContentCatalogue _content;
    readonly ISoftUpdateController _softUpdate;
    readonly Component _host;
    readonly Dictionary<ResourceGroup, LocalResource> _groups = [];
    /// <summary>
    /// Keyed by the bare name without the enum's type, so a scene and a window of the same name
    /// would share one entry.
    /// </summary>
    readonly Dictionary<string, ResourceGroup> _views = [];
    readonly Dictionary<Scene, ISceneResources> _scenes;
    (string Key, IContentLoad Load)? _level, _miniGame;

    /// <param name="host">Runs the loading routines.</param>
    public ResourceManager(IContentCatalogue content, ISoftUpdateController softUpdate, Component host)
    {
        _content = content;
        _softUpdate = softUpdate;
        _host = host;
        _scenes = SceneResources.Create(this);
        // Until Initialize has filled _groups, the routine finds nothing to load or release.
        host.Run(LoadAndRelease());
    }

    public event Action<string>? DamageFound
    {
        add => _content.DamageFound += value;
        remove => _content.DamageFound -= value;
    }

    public IReadOnlyList<string> FindDamage() => _content.FindDamage();

    public void Initialize()
    {
        foreach (var group in Enum.GetValues<ResourceGroup>())
        {
            // A group unknown to the catalogue gets no entry: LoadGroups then skips it with a
            // warning, and GetLoaded logs an error and returns null.
            if (!_content.HasGroup(group.ToString())) continue;
            _groups[group] = new LocalResource(group);
            foreach (string view in _content.GetViews(group.ToString())) _views[view] = group;
        }
    }

    public ResourceGroup GetResourceGroup(Scene scene) => FindView(scene);
    public ResourceGroup GetResourceGroup(Window window) => FindView(window);
    public ResourceGroup GetResourceGroup(UiPanel panel) => FindView(panel);

    public ISceneResources? GetSceneResourceManager(Scene scene) => _scenes.GetValueOrDefault(scene);

    public T? GetAssetByName<T>(string name, ResourceGroup group) where T : class
    {
        var found = GetLoaded(group)?.Load!.Find<T>(name);
        if (found == null) Warn($"No {typeof(T).Name} found, group: {group}, name: {name}");
        return found;
    }

    /// <summary>
    /// Tries the update's .bytes file, then its .json file, then the group's own asset. An
    /// unreadable update is logged and the next candidate gets its turn, whereas an unreadable
    /// built-in record throws, because nothing is left to fall back on.
    /// </summary>
    public object? GetModelByAssetName(Type type, string name, ResourceGroup group)
    {
        foreach (string fileName in new[] { $"{name}.bytes", $"{name}.json" })
        {
            if (!_softUpdate.Has(fileName)) continue;
            string kind = Path.GetExtension(fileName)[1..];
            StatisticController.SendActionsEvent("soft_update", "get_model", name, kind);
            try
            {
                byte[] data = _softUpdate.Get(fileName);
                if (kind == "bytes") StatisticController.SendActionsEvent("soft_update", "get_model", name, kind, "contains");
                object? model = Read(type, data, isJson: kind == "json");
                StatisticController.SendActionsEvent("soft_update", "get_model", name, kind, "model", model?.GetType().Name ?? "empty");
                // Caught below, so that an empty update is treated like an unreadable one and the
                // search goes on.
                if (model == null) throw new InvalidDataException("it is empty");
                return model;
            }
            catch (Exception failure)
            {
                _logger.LogError($"The downloaded {fileName} cannot be read, the built-in one is used: {failure.Message}");
            }
        }
        // Asks the load directly, so a record missing from a loaded group gives null without the
        // warning of GetAssetByName.
        if (GetLoaded(group)?.Load!.Find<byte[]>(name) is not { } bytes) return null;
        try
        {
            // The asset's name decides the format: with ConfigAsset.Ending in it, the bytes go to
            // RecordCodec, otherwise they are read as JSON.
            return Read(type, bytes, isJson: !name.Contains(ConfigAsset.Ending, StringComparison.Ordinal));
        }
        catch (Exception failure)
        {
            throw new InvalidDataException($"The record '{name}' cannot be read", failure);
        }
    }

    public Node? GetPrefabByName(string name, ResourceGroup group) => GetAssetByName<Node>(name, group);

    public T? GetPrefabByName<T>(string name, ResourceGroup group) where T : class => GetComponent<T>(GetPrefabByName(name, group));

    public Node? InstantiateGameObject(string name, ResourceGroup group, Node? parent) => GetPrefabByName(name, group)?.Clone(parent);

    public T? InstantiatePrefabByName<T>(string name, ResourceGroup group, Node? parent) where T : class =>
        GetComponent<T>(InstantiateGameObject(name, group, parent));

    public async Task<Node?> LoadPrefab(string name)
    {
        var prefab = LoadCachedResource<Node>(name);
        await prefab.Task;
        return prefab.Result();
    }

    public Sprite? GetSpriteByName(string name, ResourceGroup group) => GetAssetByName<Sprite>(name, group);

    public Sprite? FindSprite(string? name) => name == null ? null : _content.FindSprite(name);

    /// <summary>
    /// The first lookup skips GetAssetByName, so an unknown name causes no warning; only a missing
    /// fallback does.
    /// </summary>
    public Sprite? GetSpritePlayerIconByName(string name, ResourceGroup group) =>
        GetLoaded(group)?.Load!.Find<Sprite>(name) ?? GetSpriteByName("profile_avatar_Mascot", group);

    public CachedResource<T> LoadCachedResource<T>(string name) where T : class
    {
        StatisticController.SendActionsEvent("expansion_pack_ram_single", "start_loading", name);
        var resource = new CachedResource<T>(name, _content.LoadAsset(name));
        // Runs beside the caller, who gets the resource at once. It only reports the outcome.
        Report().Forget();
        return resource;

        async Task Report()
        {
            await resource.Task;
            // The holder has released it in the meantime.
            if (!resource.IsHeld) return;
            bool isLoaded = resource.Result() != null;
            if (!isLoaded) _logger.LogError($"Resource name: {name}, message: Fail load");
            StatisticController.SendActionsEvent("expansion_pack_ram_single", "end_loading", isLoaded ? 1 : 0, name);
        }
    }

    public void ReleaseCachedResource(ICachedResource? resource)
    {
        if (resource == null) return;
        resource.Load.Dispose();
        StatisticController.SendActionsEvent("expansion_pack_ram_single", "release", 1, resource.ResourceName);
    }

    public void ReleaseCachedResources(ICollection<ICachedResource>? resources)
    {
        foreach (var resource in resources ?? []) ReleaseCachedResource(resource);
        // Emptied so that a second call cannot release the same resources again.
        resources?.Clear();
    }

    public string? GetDataFile(string fileName)
    {
        if (_softUpdate.Has(fileName)) return Encoding.UTF8.GetString(_softUpdate.Get(fileName));
        // Updates are found under the full file name, built-in files without the ending:
        // "state.json" becomes "state" in the configs group.
        return GetAssetByName<string>(fileName.Replace(".json", ""), ResourceGroup.configs);
    }

    public Task<string?> GetLevelDataAsync(string fileName)
    {
        string key = $"Levels/{fileName}";
        // A level that exists nowhere ends here with null, so that GetFile does not give up the
        // held level for it.
        return _softUpdate.Has(fileName) || _content.HasFile(key) ? GetFile(fileName, key, ref _level) : Task.FromResult<string?>(null);
    }

    public Task<string?> GetMiniGameFileAsync(string fileName) => GetFile(fileName, $"MiniGames/{fileName}.json", ref _miniGame);

    /// <summary>Keeps the last file of its kind, which is often requested again.</summary>
    Task<string?> GetFile(string fileName, string key, ref (string Key, IContentLoad Load)? held)
    {
        if (_softUpdate.Has(fileName)) return Task.FromResult<string?>(Encoding.UTF8.GetString(_softUpdate.Get(fileName)));
        // The slot owns one load. Asking for the same key again reuses it; another key releases it
        // and takes its place. Files from updates return earlier and leave the slot untouched.
        if (held is not { } current || current.Key != key)
        {
            if (held != null) Release(held.Value.Load).Forget();
            held = (key, _content.LoadAsset(key));
        }
        // The wait is in a local function because GetFile has a ref parameter, which async methods
        // cannot have. The wrapper is new for each call, but the load in it is shared, so callers
        // must not dispose of it.
        return Read(new CachedResource<string>(key, held.Value.Load));

        // The previous file may still be loading for another caller.
        static async Task Release(IContentLoad load)
        {
            if (!load.IsDone) await Wait.Until(() => load.IsDone);
            load.Dispose();
        }

        static async Task<string?> Read(CachedResource<string> file)
        {
            await file.Task;
            return file.Result();
        }
    }

    void Warn(string text)
    {
        _logger.LogWarn(text);
        StatisticController.SendActionsEvent("resource_manager", "log", text);
    }

    /// <summary>
    /// The result for a missing view can be passed on to LoadGroups, which ignores none. A miss is
    /// stored as well, so later calls succeed in the first line.
    /// </summary>
    ResourceGroup FindView<T>(T view) where T : struct, Enum
    {
        if (_views.TryGetValue(view.ToString(), out var group)) return group;
        // Logged only once, because panels are requested at every change of scenes and windows.
        _views[view.ToString()] = ResourceGroup.none;
        _logger.LogError($"Not found resource group for {typeof(T).Name} {view}");
        return ResourceGroup.none;
    }

    T? GetComponent<T>(Node? node) where T : class
    {
        // No message here, because GetAssetByName has already warned about the missing prefab.
        if (node == null) return null;
        var found = node.Get<T>();
        if (found == null) _logger.LogError($"There's no component {typeof(T).Name} on {node.Name}");
        return found;
    }

    /// <summary>
    /// JSON that is empty or just "null" gives null instead of an exception, so callers have to
    /// expect it.
    /// </summary>
    static object? Read(Type type, byte[] bytes, bool isJson) => isJson
        ? JsonConvert.DeserializeObject(Encoding.UTF8.GetString(bytes), type)
        : RecordCodec.Read(type, bytes);
}
