using analytics;
using engine.scene;
using engine.ui.controls;
using views;

namespace spares.windows;

/// <summary>A short text that the player can only read and close.</summary>
public abstract class NoticeWindowController : BaseUIController
{
    [Bound] Button _closeButton, _okButton;

    /// <summary>Its name in statistics.</summary>
    protected abstract string Category { get; }

    protected virtual string OkAction => "ok";

    protected override void PrepareLinks()
    {
        SetUp(_closeButton, "close");
        SetUp(_okButton, OkAction);
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    void SetUp(Button button, string action) => button.Clicked.Add(() =>
    {
        ReportAction(action);
        Close();
    });
}
