namespace events.skill;

/// <summary>Occasions for remarks in the tower.</summary>
public enum SkillEventSpeechBubbleCondition
{
    StartTower = 0,
    FirstFloorComplete = 1,
    LastFloorComplete = 2,
    PreLastFloorComplete = 3,
    FloorComplete = 4,
    TowerFail = 5,
    LoseLevel = 6,
}
