using core;
using engine.draw;
using engine.tasks;
using model.config;
using views.resources;

namespace spares.world;

/// <summary>Loads sprites by name, and keeps them in memory while they are in use.</summary>
public sealed class AssetsController : BaseController
{
    static readonly PerGame<Dictionary<string, SpriteAsset>> Held = new(static () => []);
    static readonly PerGame<List<string>> Waiting = new(static () => []);

    static Dictionary<string, SpriteAsset> Assets => Held.Value;
    static List<string> Unneeded => Waiting.Value;

    /// <summary>Returns null if the sprite is not loaded.</summary>
    public static Sprite? GetSprite(string name) => Assets.GetValueOrDefault(name)?.Sprite;

    /// <summary>Starts to use a sprite. While it is loading, only the first caller is notified of its arrival.</summary>
    public static void Load(string name, Action<Sprite>? callback)
    {
        if (Assets.TryGetValue(name, out var known))
        {
            if (known.Sprite is not { } sprite) return;
            known.Count++;
            callback?.Invoke(sprite);
            return;
        }
        var asset = Assets[name] = new SpriteAsset(SystemController.ResourceManager.LoadCachedResource<Sprite>(name));
        asset.Arrive(callback).Forget();
    }

    /// <summary>Ends one use of the sprite.</summary>
    public static void Unload(string name)
    {
        if (Assets.GetValueOrDefault(name) is not { Sprite: not null } asset || --asset.Count > 0) return;
        Assets.Remove(name);
        SystemController.ResourceManager.ReleaseCachedResource(asset.Resource);
    }

    /// <summary>Ends one use of the sprite at the next <see cref="UnloadWaitingAssets"/>.</summary>
    public static void NeedUnload(string name) => Unneeded.Add(name);

    public static void UnloadWaitingAssets()
    {
        foreach (string name in Unneeded) Unload(name);
        Unneeded.Clear();
    }

    sealed class SpriteAsset(CachedResource<Sprite> resource)
    {
        public CachedResource<Sprite> Resource => resource;
        public Sprite? Sprite { get; private set; }
        public int Count { get; set; }

        public async Task Arrive(Action<Sprite>? callback)
        {
            await resource.Task;
            if (resource.Result() is not { } sprite) return;
            Sprite = sprite;
            Count++;
            callback?.Invoke(sprite);
        }
    }
}
