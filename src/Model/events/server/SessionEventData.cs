using Newtonsoft.Json;

namespace model.events.server;

/// <summary>Where the player is between one session and the next.</summary>
public abstract class SessionEventData<TModel> : TournamentEventDataBase<TModel> where TModel : SessionEventModel
{
    /// <summary>When the session ends, by the server's clock.</summary>
    public long SessionEndTime;
    public long CountdownEndTime;

    /// <summary>How many sessions the player has begun in this event.</summary>
    public int SessionCount;

    /// <summary>The session's time is over, and the board decides.</summary>
    public bool SessionEnd;

    public SessionState State;

    /// <summary>The player was about to play a level, to which he comes back from the event's windows.</summary>
    [JsonIgnore] public bool OpenFromStartWindow;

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

    /// <summary>The player rests until the next session can begin.</summary>
    Countdown = 4,
    WaitingEnd = 5,
}
