/*
 * Builds one looping sequence at creation, in which a glow image grows while it fades in and out.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace spares.effects;

/// <summary>Makes a glow spread from a badge repeatedly.</summary>
public sealed class NotificatorAnimation : Component
{
    const float Duration = 1.1f, FadeInTime = 0.6f;

    [Bound] Image _glowImage;

    /// <summary>
    /// The fade-out lasts 1.1 - 0.6 = 0.5 seconds and ends together with the growth, so the jump
    /// back to zero size is invisible.
    /// </summary>
    protected override void OnCreate() => new Sequence().WithTarget(_glowImage)
        .Insert(0, _glowImage.Node.TweenScale(1, Duration).From(Vector2.Zero))
        .Insert(0, _glowImage.TweenAlpha(1, FadeInTime).From(0))
        .Insert(FadeInTime, _glowImage.TweenAlpha(0, Duration - FadeInTime))
        .Looped();
}
