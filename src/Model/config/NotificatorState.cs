namespace model.config;

/// <summary>What the badge on an icon or a button tells the player.</summary>
public enum NotificatorState
{
    Disabled = 0,
    ActivityBig = 1,
    Reward = 2,
    Open = 3,
}
