using analytics;
using engine;
using engine.scene;
using engine.ui.controls;
using views;

namespace start;

/// <summary>Tells the player that this version is too old. The window cannot be closed.</summary>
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
