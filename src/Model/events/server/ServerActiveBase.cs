using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of an event or advert of the events server.</summary>
public interface IServerActive
{
    /// <summary>Whether it is paused, because it does not exist in the current scene.</summary>
    bool IsPaused { get; set; }

    Action? Change { get; set; }

    /// <summary>The server's name for the event.</summary>
    string ServerName { get; }

    /// <summary>The player's session on the server; empty without one.</summary>
    string SessionId { get; set; }

    /// <summary>Resets everything for a new session.</summary>
    void Reset();

    /// <summary>Looks up the configuration again. Returns false if it no longer exists.</summary>
    bool Update();
}

/// <summary>The common part of the records of events and adverts.</summary>
public abstract class ServerActiveBase<TModel> : BaseModel, IServerActive where TModel : class
{
    /// <summary>The id of the configuration.</summary>
    public string Id = "";

    public bool isInited;

    /// <summary>The server's name for the event.</summary>
    public string ServerName { get; set; } = "";

    /// <summary>The player's session on the server; empty without one.</summary>
    public string SessionId { get; set; } = "";

    [JsonIgnore] public TModel? proto;
    [JsonIgnore] public bool DeactivatedForDailyLevel;

    bool _isPaused;

    public long EndTimestamp { get; set; }

    /// <summary>Daily levels also pause the event while they last.</summary>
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
    /// <summary>Looks up the configurations again after they have been reloaded. Records without one are deleted.</summary>
    public static void Update<T>(List<T> active) where T : IServerActive => active.RemoveAll(static record =>
    {
        if (record.Update()) return false;
        ModelLog.Warning($"Event proto not found : {record.GetType().Name}");
        return true;
    });
}
