/*
 * Moves a piece in a straight line to a neighbouring cell, at a changed scale that Finish sets
 * back to one.
 */
using System.Numerics;
using engine.scene;

namespace match3.view.animations;

/// <summary>Swaps places with a neighbour. The piece that the player moves is drawn above the other.</summary>
sealed class SwapAnimation(Node piece) : TimedAnimation
{
    Vector2 _start;
    Vector3 _target;

    public void Play(Vector3 target, float duration, bool isLifted)
    {
        // A smaller Z brings the lifted piece to the front. Play applies it at once, since Show
        // changes only the flat position.
        _target = target with { Z = isLifted ? target.Z - GameFieldViewConfig.SwapDepth : target.Z };
        _start = piece.LocalPosition;
        piece.Z = _target.Z;
        piece.Scale = new Vector2(isLifted ? GameFieldViewConfig.SwapUpScale : GameFieldViewConfig.SwapDownScale);
        Start(duration);
    }

    protected override void Show(float t) => piece.LocalPosition = Vector2.Lerp(_start, _target.ToFlat(), t);

    protected override void Finish()
    {
        piece.Place(_target);
        piece.Scale = Vector2.One;
    }
}
