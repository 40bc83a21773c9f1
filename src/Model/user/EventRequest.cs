using model.config;

namespace model.user;

/// <summary>A live event in the list of the events server.</summary>
public sealed class EventRequest
{
    public string? user_id;

    /// <summary>The id used in all requests about the event.</summary>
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

    /// <summary>Whether the event is only for testers.</summary>
    public bool test;
}

/// <summary>The events server's kinds of events.</summary>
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
    /// <summary>Returns the events server's kind for an event.</summary>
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
