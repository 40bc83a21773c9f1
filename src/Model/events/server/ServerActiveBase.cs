using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of something that the events server runs.</summary>
public interface IServerActive
{
    /// <summary>The event does not run on the scene that is shown.</summary>
    bool IsPaused { get; set; }

    Action? Change { get; set; }

    /// <summary>What the server calls the event.</summary>
    string ServerName { get; }

    /// <summary>The player's session on the server; empty without one.</summary>
    string SessionId { get; }

    /// <summary>Back to the beginning, for a new session.</summary>
    void Reset();

    /// <summary>Finds the configuration again; false when it is gone.</summary>
    bool Update();
}

/// <summary>What the records of events and of their adverts share.</summary>
public abstract class ServerActiveBase<TModel> : BaseModel, IServerActive where TModel : class
{
    /// <summary>The id of the configuration that the record belongs to.</summary>
    public string Id = "";

    public bool isInited;

    /// <summary>What the server calls the event.</summary>
    public string ServerName { get; set; } = "";

    /// <summary>The player's session on the server; empty without one.</summary>
    public string SessionId { get; set; } = "";

    [JsonIgnore] public TModel? proto;
    [JsonIgnore] public bool DeactivatedForDailyLevel;

    bool _isPaused;

    public long EndTimestamp { get; set; }

    /// <summary>Daily levels pause the event, too, for as long as they last.</summary>
    public bool IsPaused { get => _isPaused || DeactivatedForDailyLevel; set => _isPaused = value; }

    public bool IsFakeEnd { get; set; }

    [JsonIgnore] public Action? Change { get; set; }

    public void Init() => isInited = true;

    public virtual void Reset() => _isPaused = isInited = false;

    public bool Update()
    {
        if (FindProto() is not { } found) return false;
        proto = found;
        return true;
    }

    protected abstract TModel? FindProto();
}

static class ServerActives
{
    /// <summary>Finds the configurations again after they were read anew. Records without one go.</summary>
    public static void Update<T>(List<T> active) where T : IServerActive => active.RemoveAll(static record =>
    {
        if (record.Update()) return false;
        ModelLog.Warning($"Event proto not found : {record.GetType().Name}");
        return true;
    });
}
