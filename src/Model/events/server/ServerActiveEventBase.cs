using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of a server event.</summary>
public interface IServerActiveEvent : IServerActive
{
    /// <summary>Null while the configuration has not been found.</summary>
    ServerEventModelBase? Proto { get; }

    /// <summary>Server time at which the event ends.</summary>
    long EndTimestamp { get; set; }

    /// <summary>Over for this player, whatever the server says.</summary>
    bool IsFakeEnd { get; set; }

    /// <summary>The server alone decides when an event begins and comes back: these stay 0.</summary>
    long ActivationDateTime { get; }
    long CooldownTimestamp { get; set; }
    int DurationInHours { get; }
}

public abstract class ServerActiveEventBase<TModel> : ServerActiveBase<TModel>, IServerActiveEvent where TModel : ServerEventModelBase
{
    /// <summary>Tells which record this is.</summary>
    public ServerEventType Type;

    public int BotComplexity;

    /// <summary>Seconds.</summary>
    public int SessionDuration;

    /// <summary>The players that the server has put together.</summary>
    public string GroupId = "";

    /// <summary>The icon has been on the HUD.</summary>
    public bool IconShown;

    /// <summary>The player's row on the last board that was asked for a reward: 0 has won, -1 has not been asked.</summary>
    public int FinishIndex = -1;

    /// <summary>Scored, and not sent yet.</summary>
    public int noInternetScores;

    /// <summary>On its way to the server, or perhaps there already: sent again with the same id until an answer comes.</summary>
    public int sentScores;
    public string sentReport = "";

    protected ServerActiveEventBase() { }

    protected ServerActiveEventBase(TModel model)
    {
        proto = model;
        (Id, Type, ServerName, SessionId, GroupId) = (model.Id, model.Type, model.ServerName, model.SessionId, model.GroupId);
        (EndTimestamp, BotComplexity, SessionDuration) = (model.EndTime, model.BotComplexity, model.SessionDuration);
    }

    [JsonIgnore] public ServerEventModelBase? Proto => proto;
    public long ActivationDateTime => 0;
    public long CooldownTimestamp { get; set; }
    public int DurationInHours => 0;

    public override void Reset()
    {
        base.Reset();
        ForgetScores();
    }

    /// <summary>What has not been sent belonged to a session that is over.</summary>
    public void ForgetScores() => noInternetScores = sentScores = 0;

    /// <summary>Keeps the boards as they are before a level, to compare them after it.</summary>
    public virtual void SaveOldPlayers() { }

    protected override TModel? FindProto() => systemModel.ServerEventsModel.GetBy<TModel>(Id);
}
