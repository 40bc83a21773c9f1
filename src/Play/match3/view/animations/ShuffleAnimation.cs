/*
 * Slides a piece from its present position to a target cell, between a lift(true) at the start and
 * a lift(false) once it is placed.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Flies to another cell while the whole board is shuffled.</summary>
sealed class ShuffleAnimation(Node piece, Action<bool> lift) : TimedAnimation
{
    Vector2 _start;
    Vector3 _target;

    public void Play(Vector3 target)
    {
        _start = piece.LocalPosition;
        _target = target;
        lift(true);
        Start(GameFieldViewConfig.ShuffleDuration);
    }

    /// <summary>
    /// The easing overshoots, and Vector2.Lerp does not clamp, so the piece can pass its target.
    /// </summary>
    protected override void Show(float t) => piece.LocalPosition =
        Vector2.Lerp(_start, _target.ToFlat(), Easing.Apply(Ease.InOutBack, t, GameFieldViewConfig.ShuffleOverShoot));

    protected override void Finish()
    {
        piece.Place(_target);
        lift(false);
    }
}
