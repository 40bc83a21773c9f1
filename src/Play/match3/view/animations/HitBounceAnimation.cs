/*
 * Swings the scale of a piece around its normal size; Play stores force and vibrato before Start
 * sets the timer running, and Finish restores the exact size.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>The jolt of a hit or tap.</summary>
sealed class HitBounceAnimation(Node piece) : TimedAnimation
{
    float _force;
    int _vibrato;

    public void Play(float force, float duration, int vibrato)
    {
        (_force, _vibrato) = (force, vibrato);
        Start(duration);
    }

    protected override void Show(float t) => piece.Scale = new Vector2(1 + _force * Swings.Punch(t, Duration, _vibrato, 1));
    protected override void Finish() => piece.Scale = Vector2.One;
}
