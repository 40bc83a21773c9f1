using model.user;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of an event with a board of places.</summary>
public abstract class TournamentEventDataBase<TTournamentEventModel> : ServerActiveEventBase<TTournamentEventModel>
    where TTournamentEventModel : TournamentEventModelBase
{
    /// <summary>The reward has been taken, or there was none.</summary>
    public bool tournamentRewardGet;

    /// <summary>The end has been noticed, at this time of the device.</summary>
    public bool timesUp;
    public long resultEndTime;

    public bool alreadyShownFirstWindow;

    /// <summary>The place that the icon on the HUD showed last, counted from 1.</summary>
    public int lastIconPosition;

    /// <summary>The player has seen the results.</summary>
    public bool lastWindowShown;

    /// <summary>The player has closed them.</summary>
    public bool canComplete;

    public bool receivedAnyScore;

    /// <summary>The server has yet to begin from nothing, before it hears of the first points.</summary>
    public bool needsReset;

    /// <summary>The present for taking part has not been shown.</summary>
    public bool startRewardWaits;

    public bool mainWindowShown;

    /// <summary>What the last level scored.</summary>
    [JsonIgnore] public int lastLevelCollectedGoals;

    /// <summary>The event and its board as the server sent them last.</summary>
    [JsonIgnore] public EventRequest? ServerEvent;
    [JsonIgnore] public EventPlayerModel[]? EventBoard;

    /// <summary>The board with its places: now, before the last level, and as the windows have shown it.</summary>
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
