using analytics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using level.kinds;
using model.config;
using popups;
using views;
using views.kit.bubbles;

namespace level.doublewheel;

/// <summary>The charge of the crystal ball in the window before a level. A tap explains it.</summary>
public sealed class DoubleWheelProgressContainer : BaseUIController
{
    const float FadeDelay = 0.5f, FadeTime = 0.6f;

    [Bound] DoubleWheelProgressBar _progressBar;
    [Bound] Button _infoButton;

    /// <summary>Covers the lamps. A tap shows how many wins are missing.</summary>
    [Bound] Button _lamps;
    [Bound] TextBubblePresenter _bubble;

    /// <summary>The golden ball, when it is charged.</summary>
    [Bound] CanvasGroup _ready;

    /// <summary>Shown before the feature is available, with the level that unlocks it.</summary>
    [Bound] Node _inactive;
    [Bound] Label _targetLevelText;

    static MetaMechanicController Wheel => Features.Get<MetaMechanicController>();

    /// <summary>Whether the feature is available and the level counts for it.</summary>
    public static bool CanShow =>
        (Wheel is { IsActive: true, IsStarted: true } || Wheel.AnnouncedLevel != null) && LevelKind.Current.ChargesWheel;

    protected override void PrepareLinks()
    {
        _inactive.ActiveSelf = Wheel.AnnouncedLevel != null;
        _progressBar.Node.ActiveSelf = !_inactive.ActiveSelf;
        if (Wheel.AnnouncedLevel is { } level)
        {
            _targetLevelText.Text = string.Format(ScriptLocalization.Match3GoalsPanel_CurrentLevel, level);
            _ready.Node.ActiveSelf = _infoButton.Interactable = _lamps.Interactable = false;
            return;
        }
        _infoButton.Clicked.Add(
            static () => MetaMechanicController.OpenPresenterWindow(
                SystemController.ViewManager.CurrentScene == Scene.Match3 ? Window.LevelFailed : LevelKind.Current.StartWindow));
        _lamps.Clicked.Add(ShowCharge);
        var (completed, needed) = Wheel.GetProgress();
        bool isLost = completed < Wheel.AnimationOldLevel;
        _ready.Node.ActiveSelf = isLost;
        if (isLost) _ready.TweenAlpha(0, FadeTime).After(FadeDelay).OnComplete(() => _ready.Node.ActiveSelf = false);
        var charging = _progressBar.SetupProgressBar(completed, Wheel.AnimationOldLevel, needed);
        Wheel.AnimationOldLevel = completed;
        if (!Wheel.ReadyToUse()) return;
        ActionSystemController.RemoveAction(Priority.MetaMechanicStartWindowReadyToUse);
        SystemController.User.metaMechanicData.readyToUseShown = true;
        if (charging == null) _ready.Node.ActiveSelf = true;
        else charging.OnComplete(() => _ready.Node.ActiveSelf = true);
    }

    void ShowCharge()
    {
        StatisticController.SendActionsEvent(
            "pre_start", "double_pinwheel_click",
            [.. Wheel.ReportCharge(), SystemController.ViewManager.CurrentScene == Scene.Match3 ? "after_lose" : "pre_start"]);
        _bubble.Init(Wheel.DescribeCharge(), autoHide: true);
        _bubble.Show();
    }
}
