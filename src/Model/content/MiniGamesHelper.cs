using model.config;

namespace model.content;

/// <summary>Where the documents of the games between levels come from.</summary>
public interface IMiniGameFiles
{
    /// <summary>The text of a document; null when there is none.</summary>
    Task<string?> GetMiniGameFileAsync(string fileName);
}

public static class MiniGamesHelper
{
    /// <summary>The content of a game; null for no kind of game.</summary>
    public static MiniGameModelBase? GetModelFromConfig(string json, MiniGamesType type) => type switch
    {
        MiniGamesType.None => null,
        MiniGamesType.DressUp => RecordJson.Read<DressUpModel>(json),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "No such kind of mini-game"),
    };
}
