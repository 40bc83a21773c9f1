using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's side of the competition on the levels beyond the last one.</summary>
public sealed class LevelCapData
{
    public bool previewShown;
    public LevelCapUserGameData levelCapUserGameData = new();

    /// <summary>Null or empty while no run is going on.</summary>
    public string? sessionId;

    /// <summary>Server time of the run's start.</summary>
    public long StartTimestamp;

    public long Duration;

    /// <summary>The place last shown on the icon.</summary>
    public int LastGuiIconPos = 1;

    public bool GetReward;
    public bool IsLeaderboardShown;
    public int BotComplexity;

    /// <summary>Made-up rivals for when the server has none.</summary>
    public EventPlayerModel[]? FakeEventBoard;

    public int Crowns;

    /// <summary>The player's own row, and the board, as the server last sent them.</summary>
    [JsonIgnore] public EventPlayerModel? Player;
    [JsonIgnore] public EventPlayerModel[]? EventBoard;

    /// <summary>Rows prepared for the leaderboard window, and for the icon.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> players = [];
    [JsonIgnore] public List<LeaderboardPlayer> guiPlayers = [];
}
