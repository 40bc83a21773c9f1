/*
 * Tells the player the coin factor and the remaining time, and leads on to the help or to a level.
 * The event controller opens it in place of the main window as long as no first window has been
 * shown. PrepareLinks finds the event on which the factor, the timer and the statistics depend;
 * without one they are left out, but the buttons for closing and playing still work.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using tutorial;
using views;
using views.kit.flares;
using views.texts;

namespace events.moneybox;

/// <summary>Introduces a new piggy bank.</summary>
public sealed class MoneyboxStartWindowController : BaseUIController
{
    [Bound] Button _closeButton, _infoButton, _playButton;
    [Bound] Label _timerText, _multiplyText;
    [Bound] List<Node> _animatedElements;
    [Bound] UIFlare _playButtonFlare;
    MoneyboxEventController? _event;

    public override bool IsOutdated => _event is not { HasGone: false };

    public override Task Show()
    {
        if (_event is { } box) _multiplyText.Text = box.MultiplierText;
        return base.Show();
    }

    protected override void PrepareLinks()
    {
        // The lambda reads the field each time it is called, so it picks up the event that is only
        // assigned in the next statement.
        _timerText.CountDown(() => _event?.GetRemainingTime());
        _event = Features.Find<MoneyboxEventController>();
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Close();
        });
        _infoButton.Clicked.Add(() =>
        {
            ReportAction("help_click");
            if (_event is { } box) HelpWindowController.Open(box.Proto.HelpWindow, ThisWindow, TutorialController.IsTutorialActive);
        });
        _playButton.Clicked.Add(() =>
        {
            ReportAction("play");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
    }

    protected override void ReportAction(string action) => _event?.SendStatistic("moneybox_start_window", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        MoneyboxParts.PopIn(sequence, _animatedElements);
        // The n-th element starts at n times 0.1 seconds and grows for 0.25, so the second is done
        // at 0.45, just before the flare, while later ones are still growing.
        sequence.InsertCall(0.5, () => FlareUtility.GetFlareSequence(_playButtonFlare));
    }
}
