using MessagePack;
using model.config;

namespace model.content;

/// <summary>The games between levels.</summary>
[MessagePackObject]
public sealed class MiniGamesModel : BaseModel
{
    [Key(99)] public bool IsActive;

    /// <summary>The first possible one is started.</summary>
    [Key(100)] public List<MiniGameModel> MiniGames = [];
}

/// <summary>When a mini-game is offered. Its content is in a document of its own.</summary>
[MessagePackObject]
public sealed class MiniGameModel
{
    [Key(0)] public string Id = "";

    /// <summary>The name of the document.</summary>
    [Key(1)] public string ConfigName = "";

    [Key(2)] public MiniGamesType Type;
    [Key(3)] public EventPacks EventPacks = new();

    /// <summary>The range of completed levels in which it is offered, both limits included.</summary>
    [Key(4)] public int StartLevel;
    [Key(5)] public int EndLevel;

    [Key(6)] public bool IsActive;

    /// <summary>The quest that builds the place for the game; empty if it needs none.</summary>
    [Key(7)] public string Quest = "";
}

public enum MiniGamesType : short
{
    None = 0,
    DressUp = 1,
}
