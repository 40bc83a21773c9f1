using analytics;
using engine;
using engine.scene;
using engine.ui.controls;
using views;

namespace ui.updates;

/// <summary>There is a newer version, and this one is not played any further: there is no way around the window.</summary>
public sealed class HardUpdateWindowController : BaseUIController
{
    const string Category = "need_update";

    [Bound] Button _updateButton;

    public override Task Hide()
    {
        StatisticController.SendActionsEvent(Category, "hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        StatisticController.SendActionsEvent(Category, "show");
        _updateButton.Clicked.Set(static () =>
        {
            StatisticController.SendActionsEvent(Category, "click");
            Engine.Current.Application.OpenAddress(SystemController.SystemModel.GlobalConfig.StoreURL);
        });
    }
}
