/*
 * Base for windows that have two buttons, both of which close them. A derived class names the
 * statistics category, under which showing, hiding and each button are reported.
 */
using analytics;
using engine.scene;
using engine.ui.controls;
using views;

namespace ui.settings;

/// <summary>A few words that the player can only read and close.</summary>
public abstract class NoticeWindowController : BaseUIController
{
    [Bound] Button _closeButton, _okButton;

    /// <summary>For the statistics.</summary>
    protected abstract string Category { get; }

    /// <summary>
    /// Overriding it changes only the reported name; the button still closes the window. It is read
    /// once, when the links are prepared.
    /// </summary>
    protected virtual string OkAction => "ok";

    public override Task Show()
    {
        StatisticController.SendActionsEvent(Category, "show");
        return base.Show();
    }

    public override Task Hide()
    {
        StatisticController.SendActionsEvent(Category, "hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        SetUp(_closeButton, "close");
        SetUp(_okButton, OkAction);
    }

    void SetUp(Button button, string action) => button.Clicked.Add(() =>
    {
        StatisticController.SendActionsEvent(Category, action);
        Close();
    });
}
