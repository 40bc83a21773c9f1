/*
 * Shows the goals of the current level beside a parrot, and lets the field continue once both have
 * moved away. Show and SetReadyForHide both call BeginReading, which goes on only when the window
 * is shown and may close, in whichever order that happens. Reading then ends in Leave, through the
 * timer or a tap, and the hide animation finally calls the field's controller.
 */
using System.Collections;
using engine.scene;
using engine.tasks;
using engine.tweens;
using level.kinds;
using level.panels;
using match3.control;
using model.config;
using views;
using views.colors;

namespace spares.windows;

/// <summary>
/// The parrot shows the goals, and the level begins when it has left. The argument says whether it leaves by itself; otherwise it waits for <see
/// cref="SetReadyForHide"/>.
/// </summary>
public sealed class LevelGoalWindowController : BaseUIController<bool>
{
    const float MoveTime = 0.5f, ParrotHeight = -104, ReadingTime = 2;

    [Bound] Match3GoalPresenter _goalPrefab;
    [Bound] Node _goalPresenterPanel, _window, _parrot;

    /// <summary>The frames for ordinary and bonus levels.</summary>
    [Bound] Node _popUpWindow, _bonusPopUpWindow;

    [Bound] ColorableWindow _colorableWindow;
    /// <summary>
    /// Heights read in PrepareLinks, to which the hide animation returns both nodes.
    /// </summary>
    float _parrotStart, _windowStart;
    bool _isReadyToHide, _isReading;

    public override AudioClipType GetSoundOnopen() => AudioClipType.window_close;

    public override async Task Show()
    {
        await base.Show();
        BeginReading();
    }

    /// <summary>Allows the window to close.</summary>
    public void SetReadyForHide()
    {
        _isReadyToHide = true;
        BeginReading();
    }

    protected override void PrepareLinks()
    {
        _colorableWindow.SetColor(LevelKind.Current.Color);
        var level = SystemController.User.LevelData;
        _bonusPopUpWindow.ActiveSelf = level is { isBonus: true };
        _popUpWindow.ActiveSelf = !_bonusPopUpWindow.ActiveSelf;
        foreach (var goal in level?.goals ?? []) _goalPrefab.Clone(goal, _goalPresenterPanel, Match3GoalPresenter.Format.Remaining);
        (_parrotStart, _windowStart) = (_parrot.AnchoredPosition.Y, _window.AnchoredPosition.Y);
    }

    /// <summary>
    /// Can only add permission: a false argument does not undo an earlier SetReadyForHide.
    /// </summary>
    protected override void HandleArguments(bool argument) => _isReadyToHide |= argument;

    protected override void MakeShowAnimation(Sequence sequence) => Move(sequence, ParrotHeight, 0, Ease.OutBack);

    protected override void MakeHideAnimation(Sequence sequence)
    {
        Move(sequence, _parrotStart, _windowStart, Ease.InBack);
        // Appended behind both moves, so the field continues only after their 0.5 seconds.
        sequence.AppendCall(static () =>
        {
            SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.ContinueAfterStartGoalsWindow().Forget();
            SystemController.ViewManager.UpdatePanelsForCurrentScene();
        });
    }

    protected override void OnUpdate()
    {
        // Taps count only during the reading time; earlier ones neither close the window nor are
        // remembered.
        if (_isReading && InputManager.GetMouseButtonUp(0)) Leave();
    }

    void Move(Sequence sequence, float parrot, float window, Ease ease)
    {
        sequence.Insert(0, _parrot.TweenAnchoredY(parrot, MoveTime).WithEase(ease));
        sequence.Insert(0, _window.TweenAnchoredY(window, MoveTime).WithEase(ease));
    }

    void BeginReading()
    {
        // Each caller may come too early, in which case the other one starts the reading. The
        // check of _isReading keeps a repeated call from starting a second timer.
        if (!Shown || !_isReadyToHide || _isReading || HideInProcess) return;
        _isReading = true;
        Run(LeaveLater());
    }

    IEnumerator LeaveLater()
    {
        yield return new Pause(ReadingTime);
        Leave();
    }

    void Leave()
    {
        // The tap and the timer both lead here; the first one clears the flag, so the window is
        // closed once.
        if (!_isReading) return;
        _isReading = false;
        // After a tap, the timer is still waiting and has to be stopped.
        StopRoutines();
        Close();
    }
}
