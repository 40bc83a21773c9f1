/*
 * Supplies the show and hide sequences of a window, both of which fade a single canvas group.
 */
using engine.scene;
using engine.tweens;
using engine.ui;
using views;

namespace spares.events;

/// <summary>Fades the content of a window in and out, without moving it.</summary>
public sealed class EventHubWindowAnimationController : BaseView
{
    const float Delay = 0.3f, FadeTime = 0.5f;

    [Bound] CanvasGroup _containerCanvas;

    /// <summary>
    /// Keeps the content invisible during the 0.3 seconds before the fade starts; showing thus
    /// takes 0.8 seconds, hiding 0.5.
    /// </summary>
    public override void Init() => _containerCanvas.Alpha = 0;

    public override Sequence GetShowSequence() => new Sequence().Insert(Delay, Fade(1));
    public override Sequence GetHideSequence() => new Sequence().Insert(0, Fade(0));

    Tween Fade(float alpha) => _containerCanvas.TweenAlpha(alpha, FadeTime).WithEase(Ease.OutBack);
}
