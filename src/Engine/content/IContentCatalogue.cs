using engine.audio;
using engine.draw;

namespace engine.content;

/// <summary>The game's content by groups, as it lies on the disk.</summary>
public interface IContentCatalogue
{
    bool HasGroup(string group);

    /// <summary>Groups that are downloaded; null when all have come with the game.</summary>
    RemoteContent? Remote => null;

    /// <summary>The names of the views that a group holds.</summary>
    IEnumerable<string> GetViews(string group);

    IContentLoad LoadGroup(string group);

    /// <summary>A single asset by its own key, outside all groups.</summary>
    IContentLoad LoadAsset(string key);

    /// <summary>A sprite of any group.</summary>
    Sprite? FindSprite(string name) => null;

    /// <summary>There is a file of that path, such as "Levels/12.json".</summary>
    bool HasFile(string path) => true;

    /// <summary>Files that are missing or damaged. Callable from any thread.</summary>
    IReadOnlyList<string> FindDamage() => [];

    /// <summary>A file that is being used turns out to be damaged. Once for each, on the main thread.</summary>
    event Action<string>? DamageFound
    {
        add { }
        remove { }
    }

    /// <summary>Sounds of one kind. Callable from any thread.</summary>
    SoundBank? FindBank(string bank);
}

/// <summary>Content on its way into memory, or there. Disposing frees it.</summary>
public interface IContentLoad : IDisposable
{
    bool IsDone { get; }

    /// <summary>The content is still there to be used.</summary>
    bool IsValid => true;

    Exception? Failure { get; }

    /// <summary>Null when there is none of that name and kind.</summary>
    T? Find<T>(string name) where T : class;

    /// <summary>Returns when it is done.</summary>
    void Finish();
}
