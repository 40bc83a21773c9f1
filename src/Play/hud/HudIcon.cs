using core;
using model.config;

namespace hud;

/// <summary>An icon that a feature wants among those of the events.</summary>
/// <param name="Kind">Its place in the tables of the panels: the type of the event, or the name of the feature.</param>
/// <param name="View">The name of its view.</param>
/// <param name="Owner">
/// What the icon speaks for. It may tell the remaining time (<see cref="IRemainingTimeProvider"/>), have a badge
/// (<see cref="views.kit.badges.INotificatorStateProvider"/>), open something (<see cref="IOpenedByIcon"/>) and show what a level has brought
/// (<see cref="IHudMTController"/>).
/// </param>
/// <param name="Widget">The larger view that stands beside the window before a level; empty for none.</param>
public sealed record HudIcon(string Kind, string View, ResourceGroup Group, object Owner, string Widget = "");

/// <summary>A feature with icons among those of the events.</summary>
public interface IHaveHudIcons
{
    /// <summary>Those to be shown now.</summary>
    IEnumerable<HudIcon> GetHudIcons();
}

/// <summary>A feature that opens by a tap on its icon.</summary>
public interface IOpenedByIcon
{
    void OpenByIcon();
}

/// <summary>There are icons more or less than before, which the panels that are open want to know.</summary>
public sealed record HudIconsChanged;
