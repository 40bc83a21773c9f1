using core;
using engine.draw;
using engine.tasks;
using model.config;
using views.resources;

namespace world;

/// <summary>Sprites by their names, kept in memory as long as somebody holds them.</summary>
public sealed class AssetsController : BaseController
{
    static readonly PerGame<Dictionary<string, SpriteAsset>> Held = new(static () => []);
    static readonly PerGame<List<string>> Waiting = new(static () => []);

    static Dictionary<string, SpriteAsset> Assets => Held.Value;
    static List<string> Unneeded => Waiting.Value;

    /// <summary>Null for a sprite that has not arrived.</summary>
    public static Sprite? GetSprite(string name) => Assets.GetValueOrDefault(name)?.Sprite;

    /// <summary>Holds a sprite. While it is still on its way, only the first to ask for it hears of its arrival.</summary>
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

    /// <summary>Lets go of it once.</summary>
    public static void Unload(string name)
    {
        if (Assets.GetValueOrDefault(name) is not { Sprite: not null } asset || --asset.Count > 0) return;
        Assets.Remove(name);
        SystemController.ResourceManager.ReleaseCachedResource(asset.Resource);
    }

    /// <summary>Lets go of it with the next <see cref="UnloadWaitingAssets"/>.</summary>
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
