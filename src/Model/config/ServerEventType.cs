namespace model.config;

/// <summary>The events that players contest on the server.</summary>
public enum ServerEventType : short
{
    ServerTournament = 7,
    Race = 8,
    ServerTournament2 = 9,
    ClanCascade = 10,
    ClanRuler = 11,
    InterClan = 12,
    None = 13,
    FloralDash = 14,
    BattleRoyal = 15,
    AnanasTournament = 16,
}
