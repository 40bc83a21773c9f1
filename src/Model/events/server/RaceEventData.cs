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

    /// <summary>How many races of the event are over and settled.</summary>
    public int completeCount;

    /// <summary>The place in the last one, counted from 0.</summary>
    public int previousPosition;

    /// <summary>The place that is still to be had: as many have arrived.</summary>
    public int userMaxPlace;

    /// <summary>How things stood when the player went into the last level.</summary>
    public List<LeaderboardPlayer> lastShownPlayers = [];
    public LeaderboardPlayer? lastShownPlayer;
    public RaceNotify lastShownNotify;

    public List<RaceNotify> notifyHistory = [];
    public List<LeaderboardPlayer> players = [];

    public bool startWindowShown;

    /// <summary>The race is settled.</summary>
    public bool raceFinish;

    public bool startRewardGet;

    /// <summary>Races that have been rewarded.</summary>
    public int winCount;

    /// <summary>What the icon on the HUD showed last.</summary>
    public int iconPos;

    public bool receivedAnyScore;

    /// <summary>The player has looked at this race.</summary>
    public bool openStateShown;

    /// <summary>The event and its board as the server sent them last.</summary>
    [JsonIgnore] public EventRequest? ServerEvent;
    [JsonIgnore] public EventPlayerModel[]? EventBoard;

    /// <summary>How things stood when the player saw them last before a level.</summary>
    [JsonIgnore] public List<LeaderboardPlayer> guiWidgetPlayers = [];
    [JsonIgnore] public RaceNotify RaceNotify;

    public RaceEventData() { }

    public RaceEventData(RaceEventModel model) : base(model) { }

    /// <summary>Rewards that were given stay given.</summary>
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
    /// <summary>The player may begin a race: the first, or one after a race that was won or lost.</summary>
    Waiting = 0,
    WaitingWon = 1,
    WaitingLose = 2,
    Race = 3,

    /// <summary>The player has arrived, and his prize waits.</summary>
    Reward = 4,

    TimesUp = 5,

    /// <summary>All places with a reward are taken.</summary>
    Lose = 7,
    None = 8,
}
