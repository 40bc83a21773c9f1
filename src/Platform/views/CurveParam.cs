using System.Numerics;
using engine.scene;
using engine.tweens;

namespace views;

/// <summary>A cubic curve between two points. The control points are relative to its ends.</summary>
public sealed class CurveParam
{
    [Bound] Vector2 _v1, _v4, _v2, _v3;

    public float Distance => Vector2.Distance(_v1, _v4);

    public TweenPath CreatePath() => TweenPath.Bezier(_v1, _v4, _v1 + _v2, _v4 + _v3);
}
