namespace model.content;

/// <summary>In which set of reward pictures a picture is looked up.</summary>
public enum RewardSpriteType
{
    Regular = 0,
    Tooltip = 1,
    Outline = 2,
}
