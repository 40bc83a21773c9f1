/*
 * Gives each blocker of touch input an identity of its own, so that several blocks can be told
 * apart while they overlap. No member stands for "no source": an unset value equals
 * GameFieldProcessChest, which is a real part of the game.
 */
namespace model.config;

/// <summary>The parts of the game that can block touch input. Each one votes separately.</summary>
public enum InputSource
{
    GameFieldProcessChest = 0,
    GameFieldShakerPanel = 1,
    CrossSceneLoader = 2,
    WorldIconsController = 3,
    QuestOrganizerController = 4,
    BattlePassProgress = 5,
    BankWindowWatchAd = 6,
    BankWindowBuy = 7,
    ActivateBooster = 8,
    UnlockBoosters = 9,
    HudMt = 10,
    EndlessSale = 11,
    QuitEvent = 12,
    Scenario = 13,
    Tutorial = 14,
    CollectiblesProgressMT = 15,
    CollectiblesReward = 16,
    SkillEventAnim = 17,
    EventHub = 18,
    FoodQuest = 19,
    CollectiblesMT = 20,
    OrganizerWindowWatchAd = 21,
    RewardCollectHelper = 22,
    PreloseWindowAddMoves = 23,
    LevelMt = 24,
    BattlePassProcessPurchase = 25,
    RaceWidget = 26,
    Cheat = 27,
}
