/*
 * Shows a shaker with one button and passes its progress on through the callbacks in its
 * parameter. A tap only reports the click and starts hiding; the shuffle itself is called from the
 * hide animation. The panel's input source is disabled while it hides.
 */
using engine.scene;
using engine.skeletons;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;

namespace level.panels;

/// <summary>The selected shaker. One tap shuffles the whole board.</summary>
public sealed class Match3ShakerPanelController : BaseUIController<Match3ShakerPanelParameters>
{
    /// <summary>Seconds between the shaker's movement and that of the board.</summary>
    const double ShakeDelay = 0.166;

    /// <summary>
    /// Seconds that the hide sequence lasts. The button's tweens end at 0.166 s, so an empty call
    /// at this time keeps the sequence running while "out" plays.
    /// </summary>
    const double HideTime = 1.4;

    [Bound] SkeletonView _shakerAnimation;
    [Bound] Button _continueButton;
    [Bound] CanvasGroup _buttonCanvasGroup;
    Match3ShakerPanelParameters? _parameter;
    /// <summary>
    /// Never reset, so further taps while the panel hides do not report a second click.
    /// </summary>
    bool _buttonClicked;

    /// <summary>Hides the shaker without using it.</summary>
    public static void HideImmediately() => SystemController.ViewManager.Hide(UiPanel.Match3ShakerPanel, instant: true);

    public override async Task Hide()
    {
        SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldShakerPanel, false);
        await base.Hide();
        SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldShakerPanel, true);
    }

    protected override void PrepareLinks() => _continueButton.Clicked.Add(Shake);

    protected override void HandleArguments(Match3ShakerPanelParameters? argument) => _parameter = argument;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        // "in" plays once, then the queued "idle" loops until the hide animation replaces it on
        // the same track.
        _shakerAnimation.State.Set(0, "in", loops: false);
        _shakerAnimation.State.Add(0, "idle", loops: true);
        var button = _continueButton.Node;
        // The scale steps follow each other without gaps: 0.167 + 0.198 = 0.365, and 0.365 + 0.1 =
        // 0.465. Changing one duration means moving the later start times too.
        sequence.Insert(0, _buttonCanvasGroup.TweenAlpha(1, 0.167f))
            .Insert(0.167, button.TweenScale(1.036f, 0.198f))
            .Insert(0.365, button.TweenScale(0.975f, 0.1f))
            .InsertCall(0.367, () =>
            {
                // The level may have ended in the meantime.
                if (!HideInProcess) _parameter?.OnShowEndCallback();
            })
            .Insert(0.465, button.TweenScale(1, 0.198f));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        SoundManager.Play(AudioClipType.ShakerActivation);
        _shakerAnimation.State.Set(0, "out", loops: false);
        var button = _continueButton.Node;
        sequence.Insert(0, button.TweenScale(1.17f, 0.066f))
            .Insert(0.066, _buttonCanvasGroup.TweenAlpha(0, 0.1f))
            .Insert(0.066, button.TweenScale(0.9128f, 0.1f))
            .InsertCall(ShakeDelay, () => _parameter?.UseShakerCallback())
            .InsertCall(HideTime, static () => { });
    }

    /// <summary>
    /// Enables the input even if the panel is destroyed before Hide gets past its await.
    /// </summary>
    protected override void OnDestroy() => SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldShakerPanel, true);

    void Shake()
    {
        if (_buttonClicked) return;
        _buttonClicked = true;
        _parameter?.OnShakeClick();
        SystemController.ViewManager.Hide(UiPanel.Match3ShakerPanel);
    }
}
