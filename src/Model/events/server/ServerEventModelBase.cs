using MessagePack;
using model.config;
using model.content;

namespace model.events.server;

/// <summary>
/// The common part of the configurations of all server events. While an event is live, it also contains the server's data about the event and the
/// player's session.
/// </summary>
[Union(0, typeof(TournamentEventModel))]
[Union(1, typeof(RaceEventModel))]
[Union(2, typeof(Tournament2EventModel))]
[Union(3, typeof(ClanCascadeModel))]
[Union(4, typeof(ClanRulerModel))]
[Union(5, typeof(InterClanModel))]
[Union(6, typeof(DashEventModel))]
[Union(7, typeof(BattleRoyalModel))]
public abstract class ServerEventModelBase : BaseModel
{
    /// <summary>The id by which the player's record refers to the event.</summary>
    [Key(0)] public string Id = "";

    /// <summary>The kind of event, which determines its controller and the player's record.</summary>
    [Key(1)] public ServerEventType Type;

    /// <summary>The server's name for the live event.</summary>
    [Key(2)] public string ServerName = "";

    /// <summary>Server time, like the start.</summary>
    [Key(3)] public long EndTime;
    [Key(4)] public long StartTimestamp;

    /// <summary>Only its packs are used here.</summary>
    [Key(5)] public EventConditions? Conditions;

    [Key(6)] public string IconPrefab = "";
    [Key(7)] public ResourceGroup ResourceGroup;

    /// <summary>The view shown next to the window before a level.</summary>
    [Key(8)] public string WidgetPrefab = "";

    [Key(9)] public EventPacks? EventPacks;
    [Key(22)] public string SessionId = "";
    [Key(23)] public IconGroupPriority? IconGroupPriority;

    /// <summary>The server's answer to joining. The clans' tournament uses it as its state.</summary>
    [Key(100)] public int AdditionalParam;

    [Key(101)] public BubbleNotifications? BubbleNotifications;

    /// <summary>The completed level that is required to join.</summary>
    [Key(102)] public int StartLevel;

    /// <summary>The strength of simulated players.</summary>
    [Key(103)] public int BotComplexity;

    /// <summary>Seconds.</summary>
    [Key(104)] public int SessionDuration;

    /// <summary>The group of players that the server has formed.</summary>
    [Key(105)] public string GroupId = "";
}
