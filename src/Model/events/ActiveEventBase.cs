using model.config;
using model.user;

namespace model.events;

/// <summary>The player's record of an event that has begun.</summary>
public interface IActiveEvent
{
    /// <summary>Stores the start time of the run. An existing run keeps its time.</summary>
    void Init(IGameRoot game);

    /// <summary>Looks up the configuration again. Returns false if it no longer exists.</summary>
    bool Update();

    /// <summary>Ends the run and deletes the player's progress in it.</summary>
    void Reset();

    bool IsPaused();

    /// <summary>Sets whether all content that the event needs is available.</summary>
    void SetAvailable(bool isAvailable);

    void SetFindProtoStatus(bool isFound);

    /// <summary>Whether the configuration exists and is switched on.</summary>
    bool IsSwitchedOn();

    int GetFindAttemptsCount();
    void IncrementFindAttemptsCount();
    void ResetFindAttemptsCount();
}

public abstract class ActiveEventBase : BaseModel, IActiveEvent
{
    protected const long Hour = 3_600_000;

    /// <summary>The id of the run's configuration.</summary>
    public string id = "";

    /// <summary>Whether the start time has been stored.</summary>
    public bool isInit;

    [Passing] public bool isPaused;
    [Passing] public bool available = true;

    /// <summary>Number of consecutive times that the configuration was missing.</summary>
    [Passing] public int findAttemptsCount;

    [Passing] public bool findProtoStatus = true;

    public abstract void Init(IGameRoot game);
    public abstract bool Update();
    public abstract void Reset();
    public abstract bool IsSwitchedOn();

    public virtual bool IsPaused() => isPaused || !available || !findProtoStatus || !IsSwitchedOn();

    public void SetPause(bool isPaused) => this.isPaused = isPaused;
    public void SetAvailable(bool isAvailable) => available = isAvailable;
    public void SetFindProtoStatus(bool isFound) => findProtoStatus = isFound;
    public int GetFindAttemptsCount() => findAttemptsCount;
    public void IncrementFindAttemptsCount() => findAttemptsCount++;
    public void ResetFindAttemptsCount() => findAttemptsCount = 0;

    /// <summary>Initialises data that only this kind of event has.</summary>
    protected virtual void Begin() { }
}

/// <summary>An event that has ended for good.</summary>
public sealed class CompletedEventData
{
    public string StageId = "";

    /// <summary>Start time of its last run.</summary>
    public long Timestamp;
}

/// <summary>An event that ended while the player was taking part, as long as no window has told them.</summary>
public sealed class EndedEventData
{
    public string Id = "";

    /// <summary>In the language that the player used.</summary>
    public string Title = "";

    /// <summary>What the window says, in that language. Empty for the usual text.</summary>
    public string Text = "";

    /// <summary>Server time at which the event ended.</summary>
    public long EndTimestamp;
}
