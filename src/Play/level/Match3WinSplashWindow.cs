/*
 * Times a win celebration with delayed routines, all started together in HandleArguments: one
 * allows tapping, one shows the title, one the effects, and the last hides the window. It ends in
 * one of two ways. Left alone, it hides itself and OnDestroy calls OnClose; after a tap, Skip
 * hides it and calls OnSkip. The _skipped flag keeps both callbacks from running.
 */
using System.Collections;
using analytics;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using level.kinds;
using model.config;
using views;

namespace level;

/// <summary>A short celebration when the last goal is reached. A tap skips it, and magic time with it.</summary>
public sealed class Match3WinSplashWindow : BaseUIController<Match3WinSplashWindowParams>, IPointerClick
{
    /// <summary>Seconds before the sparks that follow the title, and seconds to fade everything out.</summary>
    const float EffectsDelay = 0.3f, LeaveTime = 0.25f;

    /// <summary>
    /// All three count from the moment the arguments arrive, not from one another.
    /// </summary>
    [Bound] float _delayDuration = 1.4f, _showDelay = 0.05f, _skipDelay = 0.4f;

    /// <summary>Colour of the backdrop. The board stays bright.</summary>
    [Bound] Color _shade = Color.White.WithAlpha(0.35f);

    [Bound] Node _animObjects;
    [Bound] TitleTextAnimation _titleTextAnimation;
    [Bound] List<Node> _vfx;
    Match3WinSplashWindowParams? _callbacks;
    bool _skipped, _allowSkip;

    public override AudioClipType GetSoundOnopen() => AudioClipType.win_jingle;
    public override AudioClipType GetSoundClose() => AudioClipType.None;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_allowSkip || _skipped) return;
        _skipped = true;
        // Without this, the routine that hides the window could still fire while Skip is hiding
        // it.
        StopRoutines();
        Skip().Forget();
    }

    protected override void HandleArguments(Match3WinSplashWindowParams? argument)
    {
        _callbacks = argument;
        SystemController.ViewManager.Get<BlockingBackgroundController>(UiPanel.BlockingBackground)?.SetCustomColor(_shade);
        _animObjects.ActiveSelf = false;
        foreach (var effect in _vfx) effect.ActiveSelf = false;
        if (SystemController.ViewManager.Get<BaseUIController>(UiPanel.Match3SettingsPanel) is { } settings) settings.Node.ActiveSelf = false;
        // In levels in which one collects, magic time still does, and cutting it off would cost the player something.
        Run(After(_skipDelay, () => _allowSkip = !LevelKind.IsBonus));
        Run(After(_showDelay, () =>
        {
            _animObjects.ActiveSelf = true;
            _titleTextAnimation.Play();
        }));
        // With the default values the effects start at 0.05 + 0.3 = 0.35 seconds.
        Run(After(_showDelay + EffectsDelay, () => _vfx.ForEach(static effect => effect.ActiveSelf = true)));
        // Starts early by the length of the fade, so that the window is gone at about
        // _delayDuration: by default it hides at 1.15 seconds and has faded by 1.4.
        Run(After(_delayDuration - LeaveTime, () =>
        {
            SystemController.ViewManager.ShowPanels = true;
            SystemController.ViewManager.Hide(Window.Match3WinSplashWindow);
        }));
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence
        .Insert(0, CanvasGroup!.TweenAlpha(0, LeaveTime))
        .Insert(0, _animObjects.TweenScale(1.12f, LeaveTime).WithEase(Ease.InQuad));

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("mt_window", action, "mascot");

    protected override void OnDestroy()
    {
        // After a tap, Skip reports the end through OnSkip instead.
        if (!_skipped) _callbacks?.OnClose();
    }

    static IEnumerator After(float seconds, Action step)
    {
        yield return new Pause(seconds);
        step();
    }

    async Task Skip()
    {
        ReportAction("skip");
        var views = SystemController.ViewManager;
        views.HidePanels(instant: false, UiPanel.BlockingBackground);
        // Waits until the window is hidden, then a moment more, before the panels return and
        // OnSkip runs.
        await views.AsyncHide(Window.Match3WinSplashWindow);
        await Wait.Seconds(0.15);
        views.ShowPanels = true;
        _callbacks?.OnSkip();
    }
}
