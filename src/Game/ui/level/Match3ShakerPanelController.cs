/*
 * Shows the shaker over the board and turns one tap into a shuffle. The argument brings the
 * callbacks: the tap calls one and asks for the panel to be hidden, and the hide animation calls
 * the one that uses the shaker, so the shuffle depends on that animation being played. Input for
 * this panel's source stays off while the hide runs.
 */
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;

namespace ui.level;

/// <summary>The shaker in the player's hand: one tap, and the whole board is shuffled.</summary>
public sealed class Match3ShakerPanelController : BaseUIController<Match3ShakerPanelParameters>
{
    /// <summary>The board follows the shaker by so much.</summary>
    const double ShakeDelay = 0.166;

    /// <summary>
    /// In seconds. The shaker begins to shrink only when the swing is over, so hiding takes 0.9 +
    /// 0.25 = 1.15 seconds.
    /// </summary>
    const float ShakeTime = 0.9f;

    [Bound] Node _shaker;
    [Bound] Button _continueButton;
    [Bound] CanvasGroup _buttonCanvasGroup;
    Match3ShakerPanelParameters? _parameter;

    public override async Task Hide()
    {
        SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldShakerPanel, false);
        await base.Hide();
        SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldShakerPanel, true);
    }

    protected override void PrepareLinks()
    {
        // The show animation gives no start value for the fade, so the button has to be invisible
        // beforehand.
        _buttonCanvasGroup.Alpha = 0;
        _continueButton.Clicked.Add(() =>
        {
            // A second tap during the hide animation would report the click again.
            if (HideInProcess) return;
            _parameter?.OnShakeClick();
            SystemController.ViewManager.Hide(UiPanel.Match3ShakerPanel);
        });
    }

    protected override void HandleArguments(Match3ShakerPanelParameters? argument) => _parameter = argument;

    /// <summary>
    /// The button is fully visible at 0.15 + 0.167 = 0.317 seconds, and the callback follows
    /// shortly after, at 0.367.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence) => sequence
        .Insert(0, _shaker.TweenScale(1, 0.35f).From(System.Numerics.Vector2.Zero).WithEase(Ease.OutBack))
        .Insert(0.15, _buttonCanvasGroup.TweenAlpha(1, 0.167f))
        .InsertCall(0.367, () => _parameter?.OnShowEndCallback());

    protected override void MakeHideAnimation(Sequence sequence)
    {
        SoundManager.Play(AudioClipType.ShakerActivation);
        sequence.Insert(0, _shaker.PunchAngle(40, ShakeTime, vibrato: 9))
            .Insert(0, _buttonCanvasGroup.TweenAlpha(0, 0.166f))
            .InsertCall(ShakeDelay, () => _parameter?.UseShakerCallback())
            .Insert(ShakeTime, _shaker.TweenScale(0, 0.25f).WithEase(Ease.InBack));
    }

    /// <summary>
    /// A panel destroyed in the middle of Hide would otherwise leave its input source switched off.
    /// </summary>
    protected override void OnDestroy() => SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldShakerPanel, true);
}
