using core;
using engine.scene;
using engine.tasks;
using model.config;
using views;

namespace hud;

/// <summary>The places in the bar at the bottom of the world, from left to right.</summary>
public enum HudButton { Back, LevelCap, Organizer, Clans, Collectibles, DailyQuests, DailyQuestsAnnounce, ChallengeLevels, Hub, IconsHub }

/// <summary>A feature with a button in the bar at the bottom of the world.</summary>
public interface IHaveHudBottomButton
{
    HudButton HudButton { get; }
    ShowButton CanShowButton();
}

/// <param name="CanShow">Asked once, when the bar is made.</param>
/// <param name="ButtonName">The name of its view.</param>
/// <param name="Owner">What the button speaks for, if it is an icon and not the feature itself.</param>
public readonly record struct ShowButton(bool CanShow, string ButtonName = "", ResourceGroup ButtonGroup = ResourceGroup.none, object? Owner = null)
{
    /// <summary>Makes the button, which begins to show. Null when it is not to be seen, or has no view.</summary>
    public BaseUIController? Create(IHaveHudBottomButton provider, Node parent)
    {
        if (!CanShow || BaseController.SystemController.ResourceManager.InstantiatePrefabByName<BaseUIController>(
            ButtonName, ButtonGroup, parent) is not { } button) return null;
        (button as EventIconPresenter)?.Init(new HudIcon("", ButtonName, ButtonGroup, Owner ?? provider));
        button.Show().Forget();
        return button;
    }
}
