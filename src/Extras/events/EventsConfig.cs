using model.config;
using model.events.server;
using model.user;

namespace events;

/// <summary>Defines which events are paused during challenge levels, which belong to an event themselves. Otherwise, all scenes support all events.</summary>
public static class EventsConfig
{
    public static bool IsEventActiveAtScene(LocalEventType type, UserGameData? gameData) => !IsOnChallengeLevels(gameData)
        || type is not (LocalEventType.TreasureHunt or LocalEventType.Ruler or LocalEventType.StartBoosters or LocalEventType.Moneybox);

    public static bool IsServerEventActiveAtScene(ServerEventType type, UserGameData? gameData) =>
        !IsOnChallengeLevels(gameData) || type is ServerEventType.None or ServerEventType.AnanasTournament;

    public static bool IsServerEventActiveAtScene(ServerEventAdType type, UserGameData? gameData) =>
        !IsOnChallengeLevels(gameData) || type == ServerEventAdType.None;

    static bool IsOnChallengeLevels(UserGameData? gameData) => gameData?.IsChallenge() == true;
}
