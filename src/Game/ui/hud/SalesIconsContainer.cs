using engine.tasks;
using ui.meta;
using views;

namespace ui.hud;

/// <summary>The place for offers at the right edge of the world. There are none yet; other panels have it for a while.</summary>
public sealed class SalesIconsContainer : BaseUIController
{
    public BaseUIController? CurrentPanelController { get; private set; }

    /// <summary>Lets the present panel go and another one, which lies in here, come.</summary>
    public async Task SwitchPanel(BaseUIController panel)
    {
        await SwitchPanelToDefault();
        if (!UiActive() || !panel.Exists) return;
        CurrentPanelController = panel;
        await panel.Show();
    }

    public Task SwitchPanelToDefault()
    {
        var panel = CurrentPanelController;
        CurrentPanelController = null;
        return panel is { Exists: true } ? panel.Hide() : Task.CompletedTask;
    }

    public override Task Hide()
    {
        (CurrentPanelController as DailyQuestsWidgetController)?.SpeedUpHide();
        return Task.WhenAll(SwitchPanelToDefault(), base.Hide());
    }
}
