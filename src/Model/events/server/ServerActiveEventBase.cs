using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of a server event.</summary>
public interface IServerActiveEvent : IServerActive
{
    /// <summary>Null until the configuration has been found.</summary>
    ServerEventModelBase? Proto { get; }

    /// <summary>Server time at which the event ends.</summary>
    long EndTimestamp { get; set; }

    /// <summary>Whether the event is over for this player, regardless of the server.</summary>
    bool IsFakeEnd { get; set; }

    /// <summary>Always 0, because only the server decides when an event begins and returns.</summary>
    long ActivationDateTime { get; }
    long CooldownTimestamp { get; set; }
    int DurationInHours { get; }
}

public abstract class ServerActiveEventBase<TModel> : ServerActiveBase<TModel>, IServerActiveEvent where TModel : ServerEventModelBase
{
    /// <summary>The kind of event, which determines the type of this record.</summary>
    public ServerEventType Type;

    public int BotComplexity;

    /// <summary>Seconds.</summary>
    public int SessionDuration;

    /// <summary>The group of players that the server has formed.</summary>
    public string GroupId = "";

    /// <summary>Whether the icon has been shown on the HUD.</summary>
    public bool IconShown;

    /// <summary>The player's row on the final leaderboard: 0 for the winner, -1 if it has not been requested.</summary>
    public int FinishIndex = -1;

    /// <summary>Points that have not been sent yet.</summary>
    public int noInternetScores;

    /// <summary>Points that are being sent, and may already have arrived. They are sent again with the same id until there is an answer.</summary>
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

    /// <summary>Discards unsent points of a session that is over.</summary>
    public void ForgetScores() => noInternetScores = sentScores = 0;

    /// <summary>Saves the leaderboards before a level, for comparison after it.</summary>
    public virtual void SaveOldPlayers() { }

    protected override TModel? FindProto() => systemModel.ServerEventsModel.GetBy<TModel>(Id);
}
