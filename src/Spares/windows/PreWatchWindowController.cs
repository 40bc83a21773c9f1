/*
 * Hides by fading its canvas group to zero within 0.2 seconds, without running the inherited hide
 * animation.
 */
using engine.tweens;
using engine.ui;
using views;

namespace spares.windows;

/// <summary>Shows the scene without its panels.</summary>
public sealed class PreWatchWindowController : BaseUIController
{
    const float FadeTime = 0.2f;

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Append(CanvasGroup!.TweenAlpha(0, FadeTime));
}
