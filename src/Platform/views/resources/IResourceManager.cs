using engine.draw;
using engine.scene;
using model.config;
using model.content;

namespace views.resources;

/// <summary>
/// All content of the game by group and name. A group is loaded for its holders and leaves memory some seconds after the
/// last one let go. Looking something up in a group that is not loaded loads it within the call, for good.
/// </summary>
public interface IResourceManager : IMiniGameFiles
{
    /// <summary>Learns which groups there are and which views they hold. Loads nothing.</summary>
    void Initialize();

    /// <summary>A file of the game that is being used turns out to be damaged.</summary>
    event Action<string>? DamageFound;

    /// <summary>Files of the game that are missing or damaged.</summary>
    IReadOnlyList<string> FindDamage();

    /// <param name="source">The holder, to be released with the same values.</param>
    /// <param name="subType">Tells holders of the same kind apart, such as the events.</param>
    /// <param name="loadWithoutLoadsQueue">At once instead of one after the other.</param>
    LocalResources LoadGroups(IEnumerable<ResourceGroup> groups, ResourceSource source, string subType = "", bool loadWithoutLoadsQueue = false);

    /// <inheritdoc cref="LoadGroups"/>
    LocalResources LoadGroup(ResourceGroup group, ResourceSource source, string subType = "", bool loadWithoutLoadsQueue = false);

    /// <param name="removeFromCache">A downloaded group is then also deleted from the disk.</param>
    void ReleaseGroups(IEnumerable<ResourceGroup> groups, ResourceSource source, string subType = "", bool removeFromCache = false);

    /// <inheritdoc cref="ReleaseGroups"/>
    void ReleaseGroup(ResourceGroup group, ResourceSource source, string subType = "", bool removeFromCache = false);

    /// <summary>Even while it is held: its files are about to be deleted.</summary>
    void ReleaseGroupImmediate(ResourceGroup group);

    LocalResources GetAllCurrentLoadingGroups();
    bool IsResourceGroupLoaded(ResourceGroup group);

    /// <summary>Where a view lies; <see cref="ResourceGroup.none"/>, and a line in the log, when nobody has made it.</summary>
    ResourceGroup GetResourceGroup(Scene scene);

    /// <inheritdoc cref="GetResourceGroup(Scene)"/>
    ResourceGroup GetResourceGroup(Window window);

    /// <inheritdoc cref="GetResourceGroup(Scene)"/>
    ResourceGroup GetResourceGroup(UiPanel panel);

    /// <summary>Null for a scene that needs nothing of its own.</summary>
    ISceneResources? GetSceneResourceManager(Scene scene);

    T? GetAssetByName<T>(string name, ResourceGroup group) where T : class;

    /// <summary>A record. One in a downloaded update goes before the one that came with the game. Null when there is none.</summary>
    object? GetModelByAssetName(Type type, string name, ResourceGroup group);

    /// <inheritdoc cref="GetModelByAssetName"/>
    T? GetModelByAssetName<T>(string name, ResourceGroup group) where T : class => (T?)GetModelByAssetName(typeof(T), name, group);

    /// <summary>The tree from which instances are made, for looking things up in it.</summary>
    Node? GetPrefabByName(string name, ResourceGroup group);

    /// <inheritdoc cref="GetPrefabByName"/>
    T? GetPrefabByName<T>(string name, ResourceGroup group) where T : class;

    Node? InstantiateGameObject(string name, ResourceGroup group, Node? parent);

    /// <summary>The component of a new instance.</summary>
    T? InstantiatePrefabByName<T>(string name, ResourceGroup group, Node? parent) where T : class;

    /// <summary>A view outside all groups, for what is shown before they are loaded.</summary>
    Task<Node?> LoadPrefab(string name);

    Sprite? GetSpriteByName(string name, ResourceGroup group);

    /// <summary>A sprite of any group, such as the picture that a piece or an obstacle names; none without a name.</summary>
    Sprite? FindSprite(string? name);

    /// <summary>The mascot's for an unknown one.</summary>
    Sprite? GetSpritePlayerIconByName(string name, ResourceGroup group);

    CachedResource<T> LoadCachedResource<T>(string name) where T : class;
    void ReleaseCachedResource(ICachedResource? resource);

    /// <summary>Releases all of them, and empties the collection.</summary>
    void ReleaseCachedResources(ICollection<ICachedResource>? resources);

    /// <summary>The text of a configuration file such as "state.json".</summary>
    string? GetDataFile(string fileName);

    /// <summary>The text of a level file; null when there is none.</summary>
    Task<string?> GetLevelDataAsync(string fileName);
}
