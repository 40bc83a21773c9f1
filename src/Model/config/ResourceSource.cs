namespace model.config;

/// <summary>The parts of the game that keep content in memory. Content held by <see cref="Constant"/> stays loaded throughout.</summary>
public enum ResourceSource
{
    Constant = 0,
    Match3SceneLoader = 1,
    LevelsExpansions = 2,
    CollectiblesWindow = 3,
    FoodEventScene = 4,
    LevelCapScene = 5,
    NarrativeScene = 6,
    WorldScene = 7,
    DailyBonus = 8,
    CollectiblesMT = 9,
    Events = 10,
    EventsAnnounce = 11,
    HubEvents = 12,
    ServerEvents = 13,
    ServerEventsAd = 14,
    EventHubWindow = 15,
    TreasureHuntIcon = 16,
    Tutorial = 17,
    Bubbles = 18,
    Dialogue = 19,
    Profile = 20,
    LevelLoader = 21,
    DailyQuest = 22,
    MiniGames = 23,
    BattlePass = 24,
    BattleRoyalScene = 25,
    MetaMechanic = 26,
}
