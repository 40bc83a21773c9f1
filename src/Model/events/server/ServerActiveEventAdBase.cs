using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's record of an advert.</summary>
public interface IServerActiveAdEvent : IServerActive
{
    /// <summary>Null until the configuration has been found.</summary>
    ServerEventAdModelBase? Proto { get; }

    /// <summary>Server time at which the advert ends.</summary>
    long EndTimestamp { get; }
}

public abstract class ServerActiveEventAdBase<TModel> : ServerActiveBase<TModel>, IServerActiveAdEvent where TModel : ServerEventAdModelBase
{
    /// <summary>The kind of advert, which determines the type of this record.</summary>
    public ServerEventAdType Type;

    /// <summary>The start time, from which the end is calculated.</summary>
    public long StartTimestamp;

    /// <summary>Device time until which the advert stays.</summary>
    public long resultEndTime;

    public bool alreadyShownFirstWindow;

    protected ServerActiveEventAdBase() { }

    protected ServerActiveEventAdBase(TModel model)
    {
        proto = model;
        (Id, Type, ServerName, SessionId, EndTimestamp) = (model.Id, model.Type, model.ServerName, model.SessionId, model.EndTime);
    }

    [JsonIgnore] public ServerEventAdModelBase? Proto => proto;

    protected override TModel? FindProto() => systemModel.ServerEventsAdModel.GetBy<TModel>(Id);
}

public sealed class ClanCascadeAdData : ServerActiveEventAdBase<ClanCascadeAdModel>
{
    public ClanCascadeAdData() { }

    public ClanCascadeAdData(ClanCascadeAdModel model) : base(model) { }
}

public sealed class ClanRulerAdData : ServerActiveEventAdBase<ClanRulerAdModel>
{
    public ClanRulerAdData() { }

    public ClanRulerAdData(ClanRulerAdModel model) : base(model) { }
}

public sealed class InterClanAdData : ServerActiveEventAdBase<InterClanAdModel>
{
    public InterClanAdData() { }

    public InterClanAdData(InterClanAdModel model) : base(model) { }
}
