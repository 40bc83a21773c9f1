using core;
using engine.scene;
using engine.tasks;
using model.config;
using views;

namespace hud;

/// <summary>The positions in the bar at the bottom of the world, from left to right.</summary>
public enum HudButton { Back, LevelCap, Organizer, Clans, Collectibles, DailyQuests, DailyQuestsAnnounce, ChallengeLevels, Hub, IconsHub }

/// <summary>A feature with a button in the bar at the bottom of the world.</summary>
public interface IHaveHudBottomButton
{
    HudButton HudButton { get; }
    ShowButton CanShowButton();
}

/// <param name="CanShow">Read once, when the bar is created.</param>
/// <param name="ButtonName">Name of the button's view.</param>
/// <param name="Owner">The object behind the button, if it is an icon and not the feature itself.</param>
public readonly record struct ShowButton(bool CanShow, string ButtonName = "", ResourceGroup ButtonGroup = ResourceGroup.none, object? Owner = null)
{
    /// <summary>Creates and shows the button. Returns null if it is hidden or its view is missing.</summary>
    public BaseUIController? Create(IHaveHudBottomButton provider, Node parent)
    {
        if (!CanShow || BaseController.SystemController.ResourceManager.InstantiatePrefabByName<BaseUIController>(
            ButtonName, ButtonGroup, parent) is not { } button) return null;
        (button as EventIconPresenter)?.Init(new HudIcon("", ButtonName, ButtonGroup, Owner ?? provider));
        button.Show().Forget();
        return button;
    }
}
