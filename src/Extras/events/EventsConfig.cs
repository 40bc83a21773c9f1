/*
 * Decides whether an event may run, given the player's game data. Each public overload first asks
 * whether that data reports a challenge; if not, the answer is true whatever the type. Only during
 * a challenge does the type matter. BaseLocalEventController uses the answer to block and pause
 * its record.
 */
using model.config;
using model.events.server;
using model.user;

namespace events;

/// <summary>Defines which events are paused during challenge levels, which belong to an event themselves. Otherwise, all scenes support all events.</summary>
public static class EventsConfig
{
    /// <summary>
    /// During a challenge, TreasureHunt gives false and SkillEvent gives true; outside one, both
    /// give true.
    /// </summary>
    public static bool IsEventActiveAtScene(LocalEventType type, UserGameData? gameData) => !IsOnChallengeLevels(gameData) || IsActiveOnChallengeLevels(type);

    public static bool IsServerEventActiveAtScene(ServerEventType type, UserGameData? gameData) =>
        !IsOnChallengeLevels(gameData) || IsActiveOnChallengeLevels(type);

    /// <summary>
    /// Ad events need no table: during a challenge, every type except None is inactive.
    /// </summary>
    public static bool IsServerEventActiveAtScene(ServerEventAdType type, UserGameData? gameData) =>
        !IsOnChallengeLevels(gameData) || type == ServerEventAdType.None;

    /// <summary>
    /// Null game data counts as no challenge, so it leaves all events active.
    /// </summary>
    static bool IsOnChallengeLevels(UserGameData? gameData) => gameData?.IsChallenge() == true;

    // There is no default case, so that the compiler reports a missing event.
#pragma warning disable CS8524
    static bool IsActiveOnChallengeLevels(LocalEventType type) => type switch
    {
        LocalEventType.TreasureHunt or LocalEventType.Ruler or LocalEventType.StartBoosters or LocalEventType.Moneybox => false,
        LocalEventType.ChallengeLevels or LocalEventType.SkillEvent or LocalEventType.TreasureEra or LocalEventType.FunnyDucks => true,
        LocalEventType.OneProduct or LocalEventType.TwoProduct or LocalEventType.ThreeProduct or LocalEventType.ClanOffer or LocalEventType.EndlessSale => true,
        LocalEventType.BankOffer or LocalEventType.Quit or LocalEventType.UpSale or LocalEventType.SecretRoom or LocalEventType.None => true,
    };

    /// <summary>
    /// A number cast to the enum without a named member matches no arm and throws at run time.
    /// </summary>
    static bool IsActiveOnChallengeLevels(ServerEventType type) => type switch
    {
        ServerEventType.Race or ServerEventType.FloralDash or ServerEventType.BattleRoyal => false,
        ServerEventType.ServerTournament or ServerEventType.ServerTournament2 => false,
        ServerEventType.ClanCascade or ServerEventType.ClanRuler or ServerEventType.InterClan => false,
        ServerEventType.AnanasTournament or ServerEventType.None => true,
    };
#pragma warning restore CS8524
}
