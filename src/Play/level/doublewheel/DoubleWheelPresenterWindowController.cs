/*
 * Shows the charge of the crystal ball and leads on to a level, to the help window or back to the
 * window it came from. PrepareLinks wires the buttons, hands out the help earned by a full charge,
 * then lets ShowCharge animate the progress since the player last saw it. The charge itself
 * belongs to MetaMechanicController.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level.difficulty;
using model.config;
using sound;
using tutorial;
using views;

namespace level.doublewheel;

/// <summary>Explains the crystal ball: how many wins it needs, and what it does when charged.</summary>
public sealed class DoubleWheelPresenterWindowController : BaseUIController<Window>
{
    [Bound] Button _closeButton, _infoButton, _playButton;
    [Bound] Label _description;
    [Bound] DoubleWheelProgressBar _progressBar;
    [Bound] Node _charged, _burst;

    /// <summary>
    /// Window.Empty means that there is nothing to return to, so closing only closes.
    /// </summary>
    Window _windowToOpen;

    static MetaMechanicController Wheel => Features.Get<MetaMechanicController>();

    public override AudioClipType GetSoundOnopen() => AudioClipType.MultiStart;

    protected override void HandleArguments(Window argument) => _windowToOpen = argument;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            if (_windowToOpen != Window.Empty) SystemController.ViewManager.Show(_windowToOpen, withHide: ThisWindow);
            else Close();
        });
        _playButton.Clicked.Add(() =>
        {
            ReportAction("start");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
        _infoButton.Clicked.Add(() =>
        {
            ReportAction("how_to_play");
            HelpWindowController.Open(Window.DoubleWheelHelpWindow, ThisWindow);
        });
        var data = SystemController.User.metaMechanicData;
        // MetaMechanicController sets this mark when the ball becomes fully charged. Clearing it
        // makes each such charge give help once, however often the window opens.
        if (data.canAdjustLevel) Features.Get<LevelDifficultController>().AddHelpFromSource("golden_pinwheel");
        data.canAdjustLevel = false;
        ShowCharge();
    }

    protected override void ReportAction(string action) => Wheel.SendStatistic("double_pinwheel_preview_window", action);

    void ShowCharge()
    {
        var (completed, needed) = Wheel.GetProgress();
        _description.Text = Wheel.DescribeCharge();
        bool isCharged = completed >= needed;
        // Needs the old charge, so it must come before the next line overwrites it; otherwise no
        // light would seem to change.
        var charging = _progressBar.SetupProgressBar(completed, Wheel.AnimationOldLevel, needed);
        Wheel.AnimationOldLevel = completed;
        // Without an animation a full charge shows at once; otherwise it waits for the last light.
        // For example, going from 3 to 5 of 5 wins with five lights turns on two lights first.
        _charged.ActiveSelf = isCharged && charging == null;
        if (isCharged) charging?.OnComplete(() =>
        {
            SoundManager.Play(AudioClipType.reward_jingle_v2);
            _charged.ActiveSelf = _burst.ActiveSelf = true;
        });
    }
}
