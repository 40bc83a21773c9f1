using model.config;

namespace views;

/// <summary>What belongs to which scene and window, and where it is placed.</summary>
public interface IViewConfig
{
    /// <summary>The panels around a scene, in the order in which they are shown.</summary>
    IReadOnlyCollection<UiPanel> GetNeededPanels(Scene scene);

    /// <summary>The panels beside a window; its dark backdrop is one of them.</summary>
    IReadOnlyCollection<UiPanel> GetNeededPanels(Window window);

    /// <summary>The window is to stand out from a dark backdrop.</summary>
    bool WindowNeedsBack(Window window);

    /// <summary>The panel belongs to the board and lies below all windows.</summary>
    bool IsMatch3Panel(UiPanel panel);

    /// <summary>The window reaches to the edges of the screen.</summary>
    bool WindowNotNeedSafeZone(Window window);

    /// <inheritdoc cref="WindowNotNeedSafeZone"/>
    bool PanelNotNeedSafeZone(UiPanel panel);
}
