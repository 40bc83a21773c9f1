/*
 * Enlarges a piece and lets it shrink back four times in two seconds.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Pulses a piece that the player can tap.</summary>
sealed class SingleHintAnimation(Node piece) : TimedAnimation
{
    const int Pulses = 4;
    const float Length = 2;

    public void Play() => Start(Length);

    /// <summary>
    /// Here t already runs from 0 to 1, hence length 1: the first peak comes at t = 0.125.
    /// </summary>
    protected override void Show(float t) => piece.Scale =
        new Vector2(float.Lerp(1, GameFieldViewConfig.SingleHintScale, Easing.Apply(Ease.OutQuad, Pulse(t, 1, Pulses))));

    protected override void Finish() => piece.Scale = Vector2.One;
}
