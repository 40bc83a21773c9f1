/*
 * Connects the music, sound and help controls of a small panel, reports their use under one
 * category, and slides the panel in and out horizontally.
 */
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using views.kit.buttons;

namespace views.loader;

/// <summary>Settings and help in the corner of the loading screen, initially folded up.</summary>
public sealed class LoaderSettingsPanelController : BaseUIController
{
    const string Category = "settings_loader";
    const float SlideWay = 450.55f, SlideTime = 0.3f, OutOfSight = 1500;

    [Bound] Button _helpButton;
    [Bound] Toggle _musicToggle, _sfxToggle;

    protected override void PrepareLinks()
    {
        var switches = new SettingsSwitches(Category);
        switches.Music(_musicToggle);
        switches.Sounds(_sfxToggle);
        _helpButton.Clicked.Add(static () =>
        {
            Report("helpshift");
            SystemController.ExternalController.SupportDesk.ShowFaq();
        });
        // The tap handler reads IsExpanded at the moment of the tap, so the report follows the
        // panel's state then.
        var panel = Node.Require<FoldedPanel>();
        // The names in the reports must not change.
        panel.Tapped += () => Report(panel.IsExpanded ? "open" : "close");
    }

    /// <summary>
    /// The current X is the target and the start lies SlideWay further right: a panel at 100 starts
    /// at 550.55.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence) =>
        sequence.Append(Node.TweenAnchoredX(Node.AnchoredPosition.X, SlideTime).From(Node.AnchoredPosition.X + SlideWay).WithEase(Ease.OutBack));

    /// <summary>
    /// Unlike SlideWay, OutOfSight is an absolute X, so the panel ends at 1500 wherever it was.
    /// </summary>
    protected override void MakeHideAnimation(Sequence sequence) => sequence.Append(Node.TweenAnchoredX(OutOfSight, SlideTime).WithEase(Ease.OutBack));

    static void Report(string action) => StatisticController.SendActionsEvent(Category, action);
}
