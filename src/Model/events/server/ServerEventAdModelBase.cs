using MessagePack;
using model.config;
using model.content;

namespace model.events.server;

/// <summary>An advert of a clan event, for players without a clan.</summary>
[Union(0, typeof(ClanCascadeAdModel))]
[Union(1, typeof(ClanRulerAdModel))]
[Union(2, typeof(InterClanAdModel))]
public abstract class ServerEventAdModelBase : BaseModel
{
    /// <summary>The id by which the player's record refers to the advert.</summary>
    [Key(0)] public string Id = "";

    /// <summary>The kind of advert, which determines its controller and the player's record.</summary>
    [Key(1)] public ServerEventAdType Type;

    /// <summary>The server's name for the advert.</summary>
    [Key(2)] public string ServerName = "";

    /// <summary>Server time, like the start.</summary>
    [Key(3)] public long EndTime;
    [Key(4)] public long StartTimestamp;

    /// <summary>Only its packs are used here.</summary>
    [Key(5)] public EventConditions? Conditions;

    [Key(6)] public string IconPrefab = "";
    [Key(7)] public ResourceGroup ResourceGroup;
    [Key(8)] public EventPacks? EventPacks;
    [Key(9)] public string SessionId = "";
    [Key(10)] public IconGroupPriority? IconGroupPriority;

    /// <summary>The completed level that is required.</summary>
    [Key(11)] public int StartLevel;
}

[MessagePackObject]
public sealed class ClanCascadeAdModel : ServerEventAdModelBase;

[MessagePackObject]
public sealed class ClanRulerAdModel : ServerEventAdModelBase;

[MessagePackObject]
public sealed class InterClanAdModel : ServerEventAdModelBase;

public static class ServerEventAdverts
{
    /// <summary>The servers' names for the adverts.</summary>
    public static readonly IReadOnlyDictionary<ServerEventAdType, string> Names = new Dictionary<ServerEventAdType, string>
    {
        [ServerEventAdType.ClanCascade] = "dfb457a7-8a36-4d30-88b6-fcf2a7acac38",
        [ServerEventAdType.ClanRuler] = "4b1e2d5e-5706-423c-87dd-d207d931af80",
        [ServerEventAdType.InterClan] = "3a92ad9a-fc66-46b1-b7bb-e37d2516bbaf",
    };
}

public enum ServerEventAdType : short
{
    None = 0,
    [Records(typeof(ClanCascadeAdModel), typeof(ClanCascadeAdData))] ClanCascade = 1,
    [Records(typeof(ClanRulerAdModel), typeof(ClanRulerAdData))] ClanRuler = 2,
    [Records(typeof(InterClanAdModel), typeof(InterClanAdData))] InterClan = 3,
}
