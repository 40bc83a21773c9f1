namespace model.config;

/// <summary>What the badge of an icon or a button indicates.</summary>
public enum NotificatorState
{
    Disabled = 0,
    ActivityBig = 1,
    Reward = 2,
    Open = 3,
}
