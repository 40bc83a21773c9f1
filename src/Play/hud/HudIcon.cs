using core;
using model.config;

namespace hud;

/// <summary>An icon that a feature shows among those of the events.</summary>
/// <param name="Kind">Key in the tables of the panels: the type of the event, or the name of the feature.</param>
/// <param name="Owner">The object behind the icon. It may provide the remaining time (<see cref="IRemainingTimeProvider"/>), a badge (<see
/// cref="views.kit.badges.INotificatorStateProvider"/>), an action for taps (<see cref="IOpenedByIcon"/>) and the points of a level (<see
/// cref="IHudMTController"/>).</param>
/// <param name="Widget">Name of the larger view next to the window before a level; empty for none.</param>
public sealed record HudIcon(string Kind, string View, ResourceGroup Group, object Owner, string Widget = "");

/// <summary>A feature with icons among those of the events.</summary>
public interface IHaveHudIcons
{
    /// <summary>Returns the icons to show now.</summary>
    IEnumerable<HudIcon> GetHudIcons();
}

/// <summary>A feature that opens when its icon is tapped.</summary>
public interface IOpenedByIcon
{
    void OpenByIcon();
}

/// <summary>Sent when icons were added or removed, so that open panels update.</summary>
public sealed record HudIconsChanged;
