/*
 * Reports to the statistics and opens the settings window when its button is tapped.
 */
using analytics;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace ui.hud;

public sealed class SettingsButtonController : BaseUIController
{
    [Bound] Button _button;

    protected override void PrepareLinks() => _button.Clicked.Add(static () =>
    {
        StatisticController.SendActionsEvent("settings", "open");
        SystemController.ViewManager.Show(Window.Settings);
    });
}
