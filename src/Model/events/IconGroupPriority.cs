using MessagePack;

namespace model.events;

/// <summary>The place on the HUD that an event's icon competes for.</summary>
[MessagePackObject]
public sealed class IconGroupPriority
{
    [Key(0)] public IconPlacement placement;

    /// <summary>The higher one gets the place. Equal ones leave each other alone.</summary>
    [Key(1)] public int priority = -1;

    [Key(2)] public IconPriorityType priorityType;
}

/// <summary>What becomes of the event that does not get the place.</summary>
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
