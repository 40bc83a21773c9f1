namespace model.config;

/// <summary>What the race has to tell the player.</summary>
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
