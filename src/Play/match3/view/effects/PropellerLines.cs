/*
 * Draws up to three tapering lines as one coloured mesh. Move stores what the rocket's controller
 * reports and derives the acceleration, while Show rebuilds the whole mesh from those values for
 * the current position. Show can therefore run many times between two reports.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>Shows testers the target, speed and acceleration of a rocket.</summary>
public sealed class PropellerLines : Component
{
    /// <summary>Seconds of flight that the lines for speed and acceleration represent.</summary>
    const float SpeedScale = 0.2f, AccelerationScale = 0.3f;

    static readonly Color Near = new(0, 0.7f, 0), Far = new(1, 0, 0.7f), Speed = new(1, 0, 0), Acceleration = new(1, 0.92f, 0.016f);

    readonly Mesh _mesh = new();
    Vector2 _target, _speed, _acceleration;

    /// <param name="interval">Seconds since the last report.</param>
    public void Move(Vector2 target, Vector2 speed, float interval)
    {
        // Uses the old speed, so it must come before the assignment below. An interval of zero or
        // less, as at launch, keeps the previous acceleration and avoids a division by zero.
        if (interval > 0) _acceleration = (speed - _speed) / interval;
        (_target, _speed) = (target, speed);
    }

    /// <param name="position">Position of the rocket on the ground.</param>
    public void Show(Vector2 position, bool withSpeed)
    {
        _mesh.Clear();
        Add(position, _target, 10, 7, Near, Far);
        if (!withSpeed) return;
        var end = position + _speed * SpeedScale;
        Add(position, end, 20, 12, Speed, Speed);
        // Starts at the tip of the speed line. An acceleration of 100 gives a length of 100 * 0.2
        // * 0.3 = 6.
        Add(end, end + _acceleration * SpeedScale * AccelerationScale, 10, 5, Acceleration, Acceleration);
    }

    protected override void OnCreate() => Node.Add(new MeshView { Mesh = _mesh });

    void Add(Vector2 from, Vector2 to, float width, float endWidth, Color color, Color endColor)
    {
        // A line without length has no direction, and normalizing it would give NaN.
        if (from == to) return;
        // Perpendicular to the line and half a unit long, so a width of 10 reaches 5 to each side.
        var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) / 2;
        int first = _mesh.Positions.Count;
        _mesh.Positions.AddRange([from + side * width, from - side * width, to - side * endWidth, to + side * endWidth]);
        _mesh.Colors.AddRange([color, color, endColor, endColor]);
        // Two triangles share the diagonal from corner 0 to corner 2. Adding first points them at
        // this line's own corners.
        foreach (int corner in (int[])[0, 1, 2, 0, 2, 3]) _mesh.Triangles.Add((ushort)(first + corner));
    }
}
