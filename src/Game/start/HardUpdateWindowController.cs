using analytics;
using engine;
using engine.scene;
using engine.ui.controls;
using views;

namespace start;

/// <summary>There is a newer version, and this one is not played any further: there is no way around the window.</summary>
public sealed class HardUpdateWindowController : BaseUIController
{
    const string Category = "need_update";

    [Bound] Button _updateButton;

    protected override void PrepareLinks()
    {
        _updateButton.Clicked.Set(() =>
        {
            ReportAction("click");
            Engine.Current.Application.OpenAddress(SystemController.SystemModel.GlobalConfig.StoreURL);
        });
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);
}
