using model.config;

namespace model.user;

/// <summary>A live event, as the events server lists it.</summary>
public sealed class EventRequest
{
    public string? user_id;

    /// <summary>Names the event in every request about it.</summary>
    public string? id;

    public string? eventId;
    public string? session_id;

    /// <summary>Server time in seconds.</summary>
    public long startTime;

    /// <summary>Seconds.</summary>
    public long duration;

    public string? user_name;
    public string? user_avatar;
    public int progress;
    public int level;
    public int pointsPerChip;
    public string? dev;
    public long endAt;
    public ServerType event_type;

    /// <summary>The event is for testers, and not for released games.</summary>
    public bool test;
}

/// <summary>The kinds of event that the events server knows.</summary>
public enum ServerType : short
{
    Tournament = 0,
    Race = 2,
    Tournament2 = 3,
    ClanCascade = 4,
    ClanRuler = 5,
    InterClan = 6,

    /// <summary>An advert of a clan event.</summary>
    Ad = 7,
    FloralDash = 8,
    BattleRoyal = 9,
    AnanasTournament = 10,
}

public static class ServerTypes
{
    /// <summary>What the events server calls the kind.</summary>
    public static ServerType GetServerType(this ServerEventType type) => type switch
    {
        ServerEventType.ServerTournament => ServerType.Tournament,
        ServerEventType.Race => ServerType.Race,
        ServerEventType.ServerTournament2 => ServerType.Tournament2,
        ServerEventType.ClanCascade => ServerType.ClanCascade,
        ServerEventType.ClanRuler => ServerType.ClanRuler,
        ServerEventType.InterClan => ServerType.InterClan,
        ServerEventType.FloralDash => ServerType.FloralDash,
        ServerEventType.BattleRoyal => ServerType.BattleRoyal,
        ServerEventType.AnanasTournament => ServerType.AnanasTournament,
        _ => ServerType.Ad,
    };
}
