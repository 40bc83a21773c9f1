using model.user;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of an event with a leaderboard.</summary>
public abstract class TournamentEventDataBase<TTournamentEventModel> : ServerActiveEventBase<TTournamentEventModel>
    where TTournamentEventModel : TournamentEventModelBase
{
    /// <summary>Whether the reward has been claimed, or there was none.</summary>
    public bool tournamentRewardGet;

    /// <summary>Whether the event's end has been noticed.</summary>
    public bool timesUp;
    public long resultEndTime;

    public bool alreadyShownFirstWindow;

    /// <summary>The place last shown on the icon, counted from 1.</summary>
    public int lastIconPosition;

    /// <summary>Whether the player has seen the results.</summary>
    public bool lastWindowShown;

    /// <summary>Whether the player has closed the results.</summary>
    public bool canComplete;

    public bool receivedAnyScore;

    /// <summary>Whether the server must still reset the session before it receives points.</summary>
    public bool needsReset;

    /// <summary>Whether the reward for taking part has not been shown yet.</summary>
    public bool startRewardWaits;

    public bool mainWindowShown;

    /// <summary>Points from the last level.</summary>
    [JsonIgnore] public int lastLevelCollectedGoals;

    /// <summary>The event and its leaderboard, as last received from the server.</summary>
    [JsonIgnore] public EventRequest? ServerEvent;
    [JsonIgnore] public EventPlayerModel[]? EventBoard;

    /// <summary>The leaderboard with its places: now, before the last level, and as last shown.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> players = [];
    [JsonIgnore] public List<LeaderboardPlayer> oldPlayers = [];
    [JsonIgnore] public List<LeaderboardPlayer> guiPlayers = [];
    [JsonIgnore] public List<LeaderboardPlayer> GuiStatePlayers = [];

    protected TournamentEventDataBase() { }

    protected TournamentEventDataBase(TTournamentEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        SessionId = "";
        tournamentRewardGet = timesUp = receivedAnyScore = needsReset = startRewardWaits = mainWindowShown = false;
        lastIconPosition = lastLevelCollectedGoals = 0;
        ServerEvent = null;
        EventBoard = null;
        players = [];
        GuiStatePlayers.Clear();
    }

    public override void SaveOldPlayers() => oldPlayers = [.. players];
}
