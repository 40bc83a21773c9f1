namespace model.config;

/// <summary>A scene, named like its view.</summary>
public enum Scene
{
    NONE = 0,
    World = 1,
    Match3 = 2,
    WorldEventFood = 3,
    Narrative = 4,
    LevelCap = 5,
    DressUpMiniGame = 6,
    BattleRoyal = 7,
}
