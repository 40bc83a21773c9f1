using model.config;
using model.user;

namespace model.events;

/// <summary>The player's record of an event that has begun.</summary>
public interface IActiveEvent
{
    /// <summary>Fixes when the run began. A run that goes on keeps its time.</summary>
    void Init(IGameRoot game);

    /// <summary>Finds the configuration again; false when it is gone.</summary>
    bool Update();

    /// <summary>Ends the run, and forgets what the player has reached in it.</summary>
    void Reset();

    bool IsPaused();

    /// <summary>False while content that the event needs is missing.</summary>
    void SetAvailable(bool isAvailable);

    void SetFindProtoStatus(bool isFound);

    /// <summary>False while the configuration is missing or switched off.</summary>
    bool IsSwitchedOn();

    int GetFindAttemptsCount();
    void IncrementFindAttemptsCount();
    void ResetFindAttemptsCount();
}

public abstract class ActiveEventBase : BaseModel, IActiveEvent
{
    protected const long Hour = 3_600_000;

    /// <summary>The id of the configuration that the run belongs to.</summary>
    public string id = "";

    /// <summary>The time at which the run began is fixed.</summary>
    public bool isInit;

    public bool isPaused;
    public bool available = true;

    /// <summary>How often in a row the configuration was not there.</summary>
    public int findAttemptsCount;

    public bool findProtoStatus = true;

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

    /// <summary>What a run begins with, beyond what every record has.</summary>
    protected virtual void Begin() { }
}

/// <summary>An event that is over for good.</summary>
public sealed class CompletedEventData
{
    public string StageId = "";

    /// <summary>When its last run began.</summary>
    public long Timestamp;
}
