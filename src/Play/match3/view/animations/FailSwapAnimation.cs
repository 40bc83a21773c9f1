/*
 * Swings the piece to and fro along the direction of the refused swap, using a punch curve. Only
 * the local position changes, and Finish sets it to zero, so the piece ends exactly at its resting
 * place.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Shows a swap that is not allowed.</summary>
sealed class FailSwapAnimation(Node piece) : TimedAnimation
{
    const int Vibrato = 10;

    Vector2 _direction;

    public void Play(Vector2 direction)
    {
        _direction = direction;
        Start(GameFieldViewConfig.FailSwapDuration);
    }

    protected override void Show(float t) => piece.LocalPosition =
        _direction * GameFieldViewConfig.FailSwapForce * Swings.Punch(t, Duration, Vibrato, GameFieldViewConfig.FailSwapElasticity);

    protected override void Finish() => piece.LocalPosition = Vector2.Zero;
}
