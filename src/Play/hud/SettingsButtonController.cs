using analytics;
using engine.scene;
using engine.ui.controls;
using model.config;
using rewards;
using views;

namespace hud;

public sealed class SettingsButtonController : BaseUIController, IRewardFlyTargetProvider
{
    [Bound] Button _button;

    /// <summary>Target for new pictures and frames, because the player changes them in the settings.</summary>
    public Node RewardFlyTarget => _button.Node;

    protected override void PrepareLinks() => _button.Clicked.Add(static () =>
    {
        StatisticController.SendActionsEvent("settings", "open");
        SystemController.ViewManager.Show(Window.Settings);
    });
}
