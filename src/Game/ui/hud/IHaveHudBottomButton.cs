using model.config;

namespace ui.hud;

/// <summary>A feature with a button in the bar at the bottom of the world.</summary>
public interface IHaveHudBottomButton
{
    ShowButton CanShowButton();
}

/// <param name="CanShow">Asked once, when the bar is made.</param>
/// <param name="ButtonName">Its view.</param>
/// <param name="Owner">What the button speaks for, if it is an icon and not the feature itself.</param>
public readonly record struct ShowButton(bool CanShow, string ButtonName = "", ResourceGroup ButtonGroup = ResourceGroup.none, object? Owner = null);
