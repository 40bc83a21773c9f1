using MessagePack;

namespace model.events;

/// <summary>How icons of events compete for the same place on the HUD.</summary>
[MessagePackObject]
public sealed class IconGroupPriority
{
    [Key(0)] public IconPlacement placement;

    /// <summary>The icon with the higher priority gets the place. Equal priorities do not compete.</summary>
    [Key(1)] public int priority = -1;

    [Key(2)] public IconPriorityType priorityType;
}

/// <summary>What happens to the event that does not get the place.</summary>
public enum IconPriorityType
{
    None = 0,
    HideAndPause = 1,
    BlockToActivate = 2,
}

public enum IconPlacement
{
    None = 0,
    FirstPlaceInSalesPanel = 1,
    SecondPlaceInSalesPanel = 2,
    ThirdPlaceInSalesPanel = 3,
    FourthPlaceInSalesPanel = 4,
    FirstPlaceInEventsPanel = 5,
    SecondPlaceInEventsPanel = 6,
    ThirdPlaceInEventsPanel = 7,
    FourthPlaceInEventsPanel = 8,
}
