using engine.draw;
using engine.scene;
using model.config;
using model.content;

namespace views.resources;

/// <summary>
/// All content of the game by group and name. A group stays loaded for some seconds after its last holder has released it. A lookup in a group that
/// is not loaded loads it immediately, for good.
/// </summary>
public interface IResourceManager : IMiniGameFiles
{
    /// <summary>Reads the list of groups and their views, without loading them.</summary>
    void Initialize();

    /// <summary>Raised when a file of the game turns out to be damaged.</summary>
    event Action<string>? DamageFound;

    /// <summary>Returns missing and damaged files of the game.</summary>
    IReadOnlyList<string> FindDamage();

    /// <param name="source">The holder. Use the same values for releasing.</param>
    /// <param name="subType">Distinguishes holders of the same kind, such as events.</param>
    /// <param name="loadWithoutLoadsQueue">Whether to load it immediately instead of after others.</param>
    LocalResources LoadGroups(IEnumerable<ResourceGroup> groups, ResourceSource source, string subType = "", bool loadWithoutLoadsQueue = false);

    /// <inheritdoc cref="LoadGroups"/>
    LocalResources LoadGroup(ResourceGroup group, ResourceSource source, string subType = "", bool loadWithoutLoadsQueue = false);

    /// <param name="removeFromCache">Whether to delete a downloaded group from the disk, too.</param>
    void ReleaseGroups(IEnumerable<ResourceGroup> groups, ResourceSource source, string subType = "", bool removeFromCache = false);

    /// <inheritdoc cref="ReleaseGroups"/>
    void ReleaseGroup(ResourceGroup group, ResourceSource source, string subType = "", bool removeFromCache = false);

    /// <summary>Releases a group even if it is held, because its files are about to be deleted.</summary>
    void ReleaseGroupImmediate(ResourceGroup group);

    LocalResources GetAllCurrentLoadingGroups();
    bool IsResourceGroupLoaded(ResourceGroup group);

    /// <summary>Returns the content group of a view. A missing view gives <see cref="ResourceGroup.none"/> and is logged.</summary>
    ResourceGroup GetResourceGroup(Scene scene);

    /// <inheritdoc cref="GetResourceGroup(Scene)"/>
    ResourceGroup GetResourceGroup(Window window);

    /// <inheritdoc cref="GetResourceGroup(Scene)"/>
    ResourceGroup GetResourceGroup(UiPanel panel);

    /// <summary>Returns null for a scene without content of its own.</summary>
    ISceneResources? GetSceneResourceManager(Scene scene);

    T? GetAssetByName<T>(string name, ResourceGroup group) where T : class;

    /// <summary>Returns a record; null if there is none. Downloaded updates have priority over the game's own records.</summary>
    object? GetModelByAssetName(Type type, string name, ResourceGroup group);

    /// <inheritdoc cref="GetModelByAssetName"/>
    T? GetModelByAssetName<T>(string name, ResourceGroup group) where T : class => (T?)GetModelByAssetName(typeof(T), name, group);

    /// <summary>Returns the template of a view, for looking things up.</summary>
    Node? GetPrefabByName(string name, ResourceGroup group);

    /// <inheritdoc cref="GetPrefabByName"/>
    T? GetPrefabByName<T>(string name, ResourceGroup group) where T : class;

    Node? InstantiateGameObject(string name, ResourceGroup group, Node? parent);

    /// <summary>Creates an instance and returns its component.</summary>
    T? InstantiatePrefabByName<T>(string name, ResourceGroup group, Node? parent) where T : class;

    /// <summary>Loads a view outside all groups, for use before they are loaded.</summary>
    Task<Node?> LoadPrefab(string name);

    Sprite? GetSpriteByName(string name, ResourceGroup group);

    /// <summary>Finds a sprite of any group, such as the picture of a piece or an obstacle; null without a name.</summary>
    Sprite? FindSprite(string? name);

    /// <summary>Returns the mascot's portrait for an unknown name.</summary>
    Sprite? GetSpritePlayerIconByName(string name, ResourceGroup group);

    CachedResource<T> LoadCachedResource<T>(string name) where T : class;
    void ReleaseCachedResource(ICachedResource? resource);

    /// <summary>Releases all of them and clears the collection.</summary>
    void ReleaseCachedResources(ICollection<ICachedResource>? resources);

    /// <summary>Returns the text of a configuration file such as "state.json".</summary>
    string? GetDataFile(string fileName);

    /// <summary>Returns the text of a level file; null if there is none.</summary>
    Task<string?> GetLevelDataAsync(string fileName);
}
