using System.Numerics;
using engine.scene;
using engine.tweens;

namespace tutorial;

/// <summary>A line that grows towards what a tutorial points at. Its pivot is the end that stays.</summary>
public sealed class PointLine : Component
{
    float _startWidth;

    /// <param name="to">A place in the world.</param>
    /// <returns>The growing, to be put into the movement of the hand that draws the line.</returns>
    public Sequence Move(Vector2 to, float duration)
    {
        var way = (Node.Parent?.ToLocal(to) ?? to) - Node.LocalPosition;
        Node.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        var size = Node.Size with { X = _startWidth };
        return new Sequence().WithTarget(this).Append(Node.TweenSize(size with { X = Math.Max(_startWidth, way.Length()) }, duration).From(size));
    }

    protected override void OnCreate() => _startWidth = Node.Size.X;
}
