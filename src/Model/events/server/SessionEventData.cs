namespace model.events.server;

/// <summary>The player's record of an event with short sessions.</summary>
public abstract class SessionEventData<TModel> : TournamentEventDataBase<TModel> where TModel : SessionEventModel
{
    /// <summary>Server time at which the session ends.</summary>
    public long SessionEndTime;
    public long CountdownEndTime;

    /// <summary>Number of sessions that the player has begun in this event.</summary>
    public int SessionCount;

    /// <summary>Whether the session's time is over, so that the leaderboard decides.</summary>
    public bool SessionEnd;

    public SessionState State;

    protected SessionEventData() { }

    protected SessionEventData(TModel model) : base(model) { }
}

public enum SessionState
{
    /// <summary>The player may begin a session.</summary>
    Waiting = 0,
    Start = 1,
    Win = 2,
    Fail = 3,

    /// <summary>The player must wait before the next session.</summary>
    Countdown = 4,
    WaitingEnd = 5,
}
