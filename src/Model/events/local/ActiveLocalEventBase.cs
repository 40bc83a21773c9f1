using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's record of a local event.</summary>
public interface IActiveLocalEvent : IActiveEvent
{
    T? GetProto<T>() where T : BaseLocalEventModel;

    /// <summary>Returns null until the configuration has been found.</summary>
    BaseLocalEventModel? GetProto();

    /// <summary>Returns the start time of the run.</summary>
    long GetActivationDateTime();

    void SetActivationDateTime(long timestamp);

    /// <summary>Returns the earliest start of the next run; -1 if there is no waiting time.</summary>
    long GetCooldownTimestamp();

    void SetCooldownTimestamp(long timestamp);
    long GetEndTimestamp();

    /// <summary>Whether the event does not exist in the current scene.</summary>
    bool IsBlockByScene();

    bool IsDeactivatedForDailyLevel();
}

public abstract class ActiveLocalEventBase<TModel> : ActiveEventBase, IActiveLocalEvent where TModel : BaseLocalEventModel
{
    /// <summary>The kind of event, which determines the type of this record.</summary>
    public LocalEventType eventType;

    public long startTimestamp;
    public long cooldownTimestamp = -1;

    /// <summary>The player's segment since the first run; -1 before.</summary>
    public int segmentIndex = -1;

    [JsonIgnore] public TModel? Proto;
    [JsonIgnore] public bool DeactivatedForDailyLevel;

    bool _blockByScene;

    protected ActiveLocalEventBase() { }

    protected ActiveLocalEventBase(TModel model)
    {
        Proto = model;
        id = model.Id;
        eventType = model.Type;
    }

    public override void Init(IGameRoot game)
    {
        Proto?.SetSegment(segmentIndex);
        if (isInit) return;
        segmentIndex = game.GetSegmentIndex(SegmentationEntityType.local_events_id);
        Proto?.SetSegment(segmentIndex);
        startTimestamp = FindRun(systemModel.ServerTime) ?? systemModel.LocalTime;
        isInit = true;
        Begin();
    }

    public override bool Update() => (Proto = systemModel.EventsModel.GetProto<TModel>(id)) != null;

    /// <summary>The waiting time for the next run counts from the start of this one, even if the player's own time began later.</summary>
    public override void Reset()
    {
        isInit = false;
        isPaused = true;
        long end = startTimestamp + Math.Max((Proto?.DurationInHours ?? 0) * Hour - 1, 0);
        cooldownTimestamp = Math.Min(startTimestamp, FindRun(end) ?? startTimestamp) + Math.Max(Proto?.RepeatDelayInHours ?? 0, 0) * Hour;
    }

    public override bool IsSwitchedOn() => Proto is { IsAvailable: true };

    public override bool IsPaused() => cooldownTimestamp >= 0 || DeactivatedForDailyLevel || base.IsPaused();

    public TModel? GetProto() => Proto;
    public T? GetProto<T>() where T : BaseLocalEventModel => Proto as T;
    BaseLocalEventModel? IActiveLocalEvent.GetProto() => Proto;

    public long GetActivationDateTime() => startTimestamp;
    public void SetActivationDateTime(long timestamp) => startTimestamp = timestamp;
    public long GetCooldownTimestamp() => cooldownTimestamp;
    public void SetCooldownTimestamp(long timestamp) => cooldownTimestamp = timestamp;

    /// <summary>Meaningless for an event without an end.</summary>
    public virtual long GetEndTimestamp() => Proto == null ? 0 : startTimestamp + Proto.DurationInHours * Hour;

    public int GetDurationInHours() => Proto?.DurationInHours ?? 0;

    public bool IsBlockByScene() => _blockByScene;
    public void SetBlockByScene(bool isBlocked) => _blockByScene = isBlocked;
    public bool IsDeactivatedForDailyLevel() => DeactivatedForDailyLevel;

    /// <summary>
    /// Returns the date of the run at a server time, which is the same for everyone. Null in local time, where runs begin when the player meets them.
    /// </summary>
    long? FindRun(long time)
    {
        if (Proto?.Conditions is not { } conditions || conditions.IsByLocalTime()) return null;
        var origin = conditions.StartServerTimestamp;
        var step = Proto.RepeatDelayInHours * Hour;
        return step <= 0 ? origin : origin + Math.Max(time - origin, 0) / step * step;
    }
}
