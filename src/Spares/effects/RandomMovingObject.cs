/*
 * Moves a node at constant speed towards a random point near its start, and picks the next point
 * on arrival.
 */
using System.Numerics;
using engine;
using engine.scene;

namespace spares.effects;

/// <summary>Makes its element wander around its original position.</summary>
public sealed class RandomMovingObject : Component
{
    const float Arrived = 0.1f;

    [Bound] float _radius = 50;

    /// <summary>Units per second.</summary>
    [Bound] float _speed = 50;

    Vector2 _startPos, _targetPoint;

    protected override void OnFirstFrame()
    {
        _startPos = Node.LocalPosition;
        PickTarget();
    }

    protected override void OnUpdate()
    {
        var way = _targetPoint - Node.LocalPosition;
        float distance = way.Length(), step = _speed * Engine.Current.Clock.Delta;
        // Landing exactly on a near target prevents overshooting, and also a division by zero when
        // the distance is 0.
        Node.LocalPosition = distance <= step ? _targetPoint : Node.LocalPosition + way * step / distance;
        if (distance - step < Arrived) PickTarget();
    }

    void PickTarget()
    {
        var random = Engine.Current.Random;
        // Each axis varies separately, so targets fill a square: with a radius of 50, a corner is
        // about 71 units away.
        _targetPoint = _startPos + new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * _radius;
    }
}
