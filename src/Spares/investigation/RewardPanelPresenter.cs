/*
 * Fades a panel in, holds it, fades it out, then runs the caller's callback and deactivates the
 * node. Show fills the text and plays a single tween sequence, which is built on first use and
 * restarted afterwards. While it runs, OnUpdate lets a mouse press complete it early.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using model.content;
using sound;
using views;

namespace spares.investigation;

/// <summary>Shows at which attempt a question was solved, and the reward for it.</summary>
public sealed class RewardPanelPresenter : BaseViewCoreController
{
    const float FadeTime = 1, RestTime = 2;
    const string Format = "{0} try!\n<size=60%><sprite=2> +{1}</size>";

    static readonly string[] Attempts = ["First", "Second", "Third", "Fourth", "Fifth"];

    [Bound] Label _text;
    [Bound] CanvasGroup _group;
    Sequence? _animation;
    /// <summary>
    /// Held in a field because the sequence is built only once, yet its last step must call the
    /// callback of the latest Show.
    /// </summary>
    Action? _currentCallback;

    public void Show(int attempt, MoneyRewardItem reward, Action? onCloseCallback)
    {
        // Attempts count from zero and stop at the last word: 0 gives "First", 7 gives "Fifth".
        // The value must not be negative.
        _text.Text = string.Format(CultureInfo.InvariantCulture, Format, Attempts[Math.Min(attempt, Attempts.Length - 1)], reward.Value);
        _currentCallback = onCloseCallback;
        Node.ActiveSelf = true;
        _animation ??= CreateAnimation();
        _animation.Restart();
    }

    protected override void OnUpdate()
    {
        if (InputManager.GetMouseButtonDown(0)) _animation?.Complete();
    }

    Sequence CreateAnimation() => new Sequence().Kept().WithTarget(this)
        .Append(_group.TweenAlpha(1, FadeTime).From(0)).AppendCall(static () => SoundManager.Play(AudioClipType.mg_deductive_right1))
        .AppendInterval(RestTime).Append(_group.TweenAlpha(0, FadeTime)).OnComplete(() =>
        {
            _currentCallback?.Invoke();
            Node.ActiveSelf = false;
        });
}
