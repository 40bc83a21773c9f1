using engine.audio;
using engine.draw;

namespace engine.content;

/// <summary>The content of the game, by group.</summary>
public interface IContentCatalogue
{
    bool HasGroup(string group);

    /// <summary>Groups that are downloaded on demand; null if all came with the game.</summary>
    RemoteContent? Remote => null;

    /// <summary>The names of the views that a group holds.</summary>
    IEnumerable<string> GetViews(string group);

    IContentLoad LoadGroup(string group);

    /// <summary>A single asset by its own key, outside all groups.</summary>
    IContentLoad LoadAsset(string key);

    /// <summary>A sprite of any group.</summary>
    Sprite? FindSprite(string name) => null;

    /// <summary>Whether there is a file of that path, such as "Levels/12.json".</summary>
    bool HasFile(string path) => true;

    /// <summary>Returns the files that are missing or damaged. Callable from any thread.</summary>
    IReadOnlyList<string> FindDamage() => [];

    /// <summary>Raised on the main thread, once for each file that turns out to be damaged.</summary>
    event Action<string>? DamageFound
    {
        add { }
        remove { }
    }

    /// <summary>Sounds of one kind. Callable from any thread.</summary>
    SoundBank? FindBank(string bank);
}

/// <summary>Content that is being loaded, or is loaded. Dispose it to free the content.</summary>
public interface IContentLoad : IDisposable
{
    bool IsDone { get; }

    /// <summary>Whether the content is still loaded.</summary>
    bool IsValid => true;

    Exception? Failure { get; }

    /// <summary>Returns null if there is none of that name and kind.</summary>
    T? Find<T>(string name) where T : class;

    /// <summary>Loads the content immediately.</summary>
    void Finish();
}
