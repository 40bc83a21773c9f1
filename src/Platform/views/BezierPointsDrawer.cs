/*
 * Lays dot images along each configured curve once, on creation, as children of its own node.
 */
using System.Numerics;
using engine.draw;
using engine.scene;

namespace views;

/// <summary>Draws dotted curves below its element, for example between two stops.</summary>
public sealed class BezierPointsDrawer : Component
{
    [Bound] Sprite _pointSprite;
    [Bound] Vector2 _resImageSize = new(18);
    [Bound] List<CurveParam> _curveParams;
    [Bound] float _pointDistance = 40, _startOffset, _endOffset;

    protected override void OnCreate()
    {
        foreach (var curve in _curveParams) Draw(curve);
    }

    void Draw(CurveParam curve)
    {
        var path = curve.CreatePath();
        // The offsets are shares of the path; the distance becomes one through the length, so 40
        // on a length of 400 steps by 0.1. The minimum of 1 avoids dividing by zero.
        for (float share = _startOffset; share < 1 - _endOffset; share += _pointDistance / Math.Max(path.Length, 1))
            new Node("point", Node) { SizeDelta = _resImageSize, AnchoredPosition = path.At(share) }.Add(new Image { Sprite = _pointSprite });
    }
}
