/*
 * Numbers the kinds of server events and uses the Records attribute to tie each of them except
 * None to a pair of types, one for its model and one for its data.
 */
using model.events;
using model.events.server;

namespace model.config;

/// <summary>Events in which players compete through the server.</summary>
public enum ServerEventType : short
{
    [Records(typeof(TournamentEventModel), typeof(TournamentEventData))] ServerTournament = 7,
    [Records(typeof(RaceEventModel), typeof(RaceEventData))] Race = 8,
    [Records(typeof(Tournament2EventModel), typeof(Tournament2EventData))] ServerTournament2 = 9,
    [Records(typeof(ClanCascadeModel), typeof(ClanCascadeData))] ClanCascade = 10,
    [Records(typeof(ClanRulerModel), typeof(ClanRulerData))] ClanRuler = 11,
    [Records(typeof(InterClanModel), typeof(InterClanData))] InterClan = 12,
    None = 13,
    [Records(typeof(DashEventModel), typeof(DashEventData))] FloralDash = 14,
    [Records(typeof(BattleRoyalModel), typeof(BattleRoyalData))] BattleRoyal = 15,
    /// <summary>
    /// Has the same pair of types as ServerTournament2, so the types alone don't tell the two
    /// apart; code that must do so needs the enum value.
    /// </summary>
    [Records(typeof(Tournament2EventModel), typeof(Tournament2EventData))] AnanasTournament = 16,
}
