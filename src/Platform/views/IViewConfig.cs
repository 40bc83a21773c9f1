using model.config;

namespace views;

/// <summary>Which panels belong to scenes and windows, and where views are placed.</summary>
public interface IViewConfig
{
    /// <summary>Returns the panels of a scene in the order in which they are shown.</summary>
    IReadOnlyCollection<UiPanel> GetNeededPanels(Scene scene);

    /// <summary>Returns the panels next to a window, including its dark backdrop.</summary>
    IReadOnlyCollection<UiPanel> GetNeededPanels(Window window);

    /// <summary>Whether the window needs a dark backdrop.</summary>
    bool WindowNeedsBack(Window window);

    /// <summary>Whether the panel belongs to the board and is drawn below all windows.</summary>
    bool IsMatch3Panel(UiPanel panel);

    /// <summary>Whether the window extends to the edges of the screen.</summary>
    bool WindowNotNeedSafeZone(Window window);

    /// <inheritdoc cref="WindowNotNeedSafeZone"/>
    bool PanelNotNeedSafeZone(UiPanel panel);
}
