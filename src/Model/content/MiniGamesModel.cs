using MessagePack;
using model.config;

namespace model.content;

/// <summary>The games between levels.</summary>
[MessagePackObject]
public sealed class MiniGamesModel : BaseModel
{
    [Key(99)] public bool IsActive;

    /// <summary>The first that can begin does.</summary>
    [Key(100)] public List<MiniGameModel> MiniGames = [];
}

/// <summary>When a game is offered. Its content is a document of its own.</summary>
[MessagePackObject]
public sealed class MiniGameModel
{
    [Key(0)] public string Id = "";

    /// <summary>The name of the document.</summary>
    [Key(1)] public string ConfigName = "";

    [Key(2)] public MiniGamesType Type;
    [Key(3)] public EventPacks EventPacks = new();

    /// <summary>The completed levels during which it is offered, both ends included.</summary>
    [Key(4)] public int StartLevel;
    [Key(5)] public int EndLevel;

    [Key(6)] public bool IsActive;

    /// <summary>The quest that builds the place where it is played; empty for a game that needs none.</summary>
    [Key(7)] public string Quest = "";
}

public enum MiniGamesType : short
{
    None = 0,
    DressUp = 1,
}
