namespace model.config;

/// <summary>The race's messages to the player.</summary>
public enum RaceNotify
{
    None = 0,
    Leader = 1,
    RunDown = 2,
    OutRun = 3,
    FallBehind = 4,
    OneLevelLeft = 5,
    TwoLevelsLeft = 6,
    TimesLeft = 7,
}
