using model.config;

namespace model.content;

/// <summary>Provides the documents of mini-games.</summary>
public interface IMiniGameFiles
{
    /// <summary>Returns the text of a document; null if it does not exist.</summary>
    Task<string?> GetMiniGameFileAsync(string fileName);
}

public static class MiniGamesHelper
{
    /// <summary>Returns the content of a game; null for an unknown kind.</summary>
    public static MiniGameModelBase? GetModelFromConfig(string json, MiniGamesType type) => type switch
    {
        MiniGamesType.None => null,
        MiniGamesType.DressUp => RecordJson.Read<DressUpModel>(json),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "No such kind of mini-game"),
    };
}
