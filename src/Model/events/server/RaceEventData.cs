using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of the races.</summary>
public sealed class RaceEventData : ServerActiveEventBase<RaceEventModel>
{
    public RaceState previousRaceState = RaceState.None;
    public RaceState raceState;

    /// <summary>The player's own row.</summary>
    public LeaderboardPlayer? userPlayer;

    /// <summary>Number of finished and settled races in this event.</summary>
    public int completeCount;

    /// <summary>The place in the previous race, counted from 0.</summary>
    public int previousPosition;

    /// <summary>The best place that is still available.</summary>
    public int userMaxPlace;

    /// <summary>The standings before the last level.</summary>
    public List<LeaderboardPlayer> lastShownPlayers = [];
    public LeaderboardPlayer? lastShownPlayer;
    public RaceNotify lastShownNotify;

    public List<RaceNotify> notifyHistory = [];
    public List<LeaderboardPlayer> players = [];

    public bool startWindowShown;

    /// <summary>Whether the race has been settled.</summary>
    public bool raceFinish;

    public bool startRewardGet;

    /// <summary>Number of races with a reward.</summary>
    public int winCount;

    /// <summary>The position last shown on the icon.</summary>
    public int iconPos;

    public bool receivedAnyScore;

    /// <summary>Whether the player has viewed this race.</summary>
    public bool openStateShown;

    /// <summary>The event and its leaderboard, as last received from the server.</summary>
    [JsonIgnore] public EventRequest? ServerEvent;
    [JsonIgnore] public EventPlayerModel[]? EventBoard;

    /// <summary>The standings last shown to the player before a level.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> guiWidgetPlayers = [];
    [JsonIgnore] public RaceNotify RaceNotify;

    public RaceEventData() { }

    public RaceEventData(RaceEventModel model) : base(model) { }

    /// <summary>Rewards that were given are kept.</summary>
    public override void Reset()
    {
        base.Reset();
        (previousRaceState, raceState) = (RaceState.None, RaceState.Waiting);
        userPlayer = lastShownPlayer = null;
        lastShownPlayers = [];
        notifyHistory = [];
        lastShownNotify = RaceNotify.None;
        completeCount = previousPosition = userMaxPlace = iconPos = 0;
        receivedAnyScore = startWindowShown = raceFinish = false;
    }
}

public enum RaceState
{
    /// <summary>The player may begin a race: the first one, or another after a win or a loss.</summary>
    Waiting = 0,
    WaitingWon = 1,
    WaitingLose = 2,
    Race = 3,

    /// <summary>The player has arrived and can claim the prize.</summary>
    Reward = 4,

    TimesUp = 5,

    /// <summary>All places with a reward are taken.</summary>
    Lose = 7,
    None = 8,
}
