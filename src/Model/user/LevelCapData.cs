using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's data in the competition after the last level.</summary>
public sealed class LevelCapData
{
    public bool previewShown;
    public LevelCapUserGameData levelCapUserGameData = new();

    /// <summary>Null or empty without a running session.</summary>
    public string? sessionId;

    /// <summary>Server time of the run's start.</summary>
    public long StartTimestamp;

    public long Duration;

    /// <summary>The place last shown on the icon.</summary>
    public int LastGuiIconPos = 1;

    public bool GetReward;
    public bool IsLeaderboardShown;
    public int BotComplexity;

    /// <summary>Simulated opponents for when the server provides none.</summary>
    public EventPlayerModel[]? FakeEventBoard;

    public int Crowns;

    /// <summary>A run whose prize the player has not taken, and which the servers did not know, because the player had changed them.</summary>
    public LevelCapRun? OtherRun;

    /// <summary>The player's own row and the leaderboard, as last received from the server.</summary>
    [JsonIgnore] public EventPlayerModel? Player;
    [JsonIgnore] public EventPlayerModel[]? EventBoard;

    /// <summary>Rows prepared for the leaderboard window and for the icon.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> players = [];
    [JsonIgnore] public List<LeaderboardPlayer> guiPlayers = [];
}
