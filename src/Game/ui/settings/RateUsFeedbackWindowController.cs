/*
 * Shows the thanks after a rating and reports how the window was closed. Both buttons do the same
 * and differ only in the action sent.
 */
using analytics;
using engine.scene;
using engine.ui.controls;
using views;

namespace ui.settings;

/// <summary>Thanks for a rating.</summary>
public sealed class RateUsFeedbackWindowController : BaseUIController
{
    const string Category = "rate_thanks";

    [Bound] Button _closeButton, _okButton;

    public override Task Show()
    {
        StatisticController.SendActionsEvent(Category, "show");
        // The buttons are wired before base.Show, so they already respond when the window appears.
        SetUp(_closeButton, "close");
        SetUp(_okButton, "ok");
        return base.Show();
    }

    public override Task Hide()
    {
        StatisticController.SendActionsEvent(Category, "hide");
        return base.Hide();
    }

    void SetUp(Button button, string action) => button.Clicked.Set(() =>
    {
        StatisticController.SendActionsEvent(Category, action);
        Close();
    });
}
