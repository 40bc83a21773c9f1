using System.Numerics;
using engine.scene;
using engine.tweens;

namespace tutorial;

/// <summary>A line that grows towards the target of a tutorial. Its pivot is the fixed end.</summary>
public sealed class PointLine : Component
{
    float _startWidth;

    /// <param name="to">In world coordinates.</param>
    /// <returns>An animation to combine with that of the hand that draws the line.</returns>
    public Sequence Move(Vector2 to, float duration)
    {
        var way = (Node.Parent?.ToLocal(to) ?? to) - Node.LocalPosition;
        Node.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        var size = Node.Size with { X = _startWidth };
        return new Sequence().WithTarget(this).Append(Node.TweenSize(size with { X = Math.Max(_startWidth, way.Length()) }, duration).From(size));
    }

    protected override void OnCreate() => _startWidth = Node.Size.X;
}
