namespace model.config;

/// <summary>The frame around a player's picture.</summary>
public enum UserFrame : short
{
    Default = 0,
    Golden = 1,
    SkillEvent = 2,
    GoldenSkillEvent = 3,
    Selected = 4,
    DailyBonus = 5,
}

/// <summary>Why the player received a frame.</summary>
public enum UserFrameReason : short
{
    BattlePass = 0,
    SkillEvent = 1,
}
