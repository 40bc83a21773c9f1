namespace model.content;

/// <summary>The set of pictures for rewards.</summary>
public enum RewardSpriteType
{
    Regular = 0,
    Tooltip = 1,
    Outline = 2,
}
