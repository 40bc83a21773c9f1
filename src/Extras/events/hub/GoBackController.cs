/*
 * Picks the back button from the current scene alone: the dress-up scene has its own, and
 * elsewhere a running hub event must own the scene, which rules out the town.
 */
using core;
using hud;
using model.config;

namespace events.hub;

/// <summary>The back button in scenes outside the town.</summary>
public sealed class GoBackController : BaseController, IHaveHudBottomButton
{
    public HudButton HudButton => HudButton.Back;
    public ShowButton CanShowButton() => SystemController.ViewManager.CurrentScene == Scene.DressUpMiniGame
        ? new(true, "DressUpMiniGameGoToSceneBackButton", ResourceGroup.minigame_dressup_scene)
        : new(Features.Get<HubEventsController>().GetEventOf(SystemController.ViewManager.CurrentScene) != null,
            "GoToSceneButton", ResourceGroup.gui);
}
