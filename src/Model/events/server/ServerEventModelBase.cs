using MessagePack;
using model.config;
using model.content;

namespace model.events.server;

/// <summary>
/// What the configurations of all server events share. While an event is live, its record also holds what the server says
/// about it and about the player's session. The kinds add their own.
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
    /// <summary>The player's record of the event points to it by this.</summary>
    [Key(0)] public string Id = "";

    /// <summary>Chooses the event's controller and the player's record.</summary>
    [Key(1)] public ServerEventType Type;

    /// <summary>What the server calls the live event.</summary>
    [Key(2)] public string ServerName = "";

    /// <summary>Server time, like the start.</summary>
    [Key(3)] public long EndTime;
    [Key(4)] public long StartTimestamp;

    /// <summary>Only its packs count here.</summary>
    [Key(5)] public EventConditions? Conditions;

    [Key(6)] public string IconPrefab = "";
    [Key(7)] public ResourceGroup ResourceGroup;

    /// <summary>The view that is shown beside the window before a level.</summary>
    [Key(8)] public string WidgetPrefab = "";

    [Key(9)] public EventPacks? EventPacks;
    [Key(22)] public string SessionId = "";
    [Key(23)] public IconGroupPriority? IconGroupPriority;

    /// <summary>The server's answer to joining; the clans' tournament takes it for its state.</summary>
    [Key(100)] public int AdditionalParam;

    [Key(101)] public BubbleNotifications? BubbleNotifications;

    /// <summary>The highest completed level that it takes to join.</summary>
    [Key(102)] public int StartLevel;

    /// <summary>How strong the server's own players are.</summary>
    [Key(103)] public int BotComplexity;

    /// <summary>Seconds.</summary>
    [Key(104)] public int SessionDuration;

    /// <summary>The players that the server has put together.</summary>
    [Key(105)] public string GroupId = "";
}
