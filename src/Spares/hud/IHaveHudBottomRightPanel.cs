using model.config;

namespace spares.hud;

/// <summary>A feature with an icon in the lower right corner of the world.</summary>
public interface IHaveHudBottomRightPanel
{
    bool CanShowHudBottomRightPanel { get; }

    /// <summary>Its name is that of the icon's view.</summary>
    UiPanel HudBottomRightPanelName { get; }

    ResourceGroup HudBottomRightPanelResourceGroup { get; }
}
