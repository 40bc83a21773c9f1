/*
 * Slides the body in from an offset and out on the opposite side, both within the show animation.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;
using views;

namespace level.panels;

/// <summary>The banner that crosses the board when no moves are left.</summary>
public sealed class Match3OutOfMovesPanelController : BaseUIController
{
    [Bound] Node _body;
    [Bound] Vector2 _outPosition = new(0, 700);

    protected override void PrepareLinks() => _body.AnchoredPosition = _outPosition;

    /// <summary>
    /// With the default offset the body reaches the centre at 0.3 s, rests until 1.2 s and arrives
    /// at (0, -700) at 1.5 s.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence) => sequence
        .Insert(0, _body.TweenAnchored(Vector2.Zero, 0.3f).WithEase(Ease.OutBack))
        .Insert(1.2, _body.TweenAnchored(-_outPosition, 0.3f).WithEase(Ease.InBack));
}
