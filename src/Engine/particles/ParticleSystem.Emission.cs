/*
 * Creates the particles due in one time step. Emit cuts the step where Duration ends, fires bursts
 * and lets EmitSteadily turn Rate into single births; both go through Add. Emit runs after Fly,
 * because Add already moves a newcomer by its own age. _time and _due carry over between calls
 * until Start resets them.
 */
using System.Numerics;

namespace engine.particles;

public sealed partial class ParticleSystem
{
    /// <summary>Rounding errors of many small steps must not delay a particle.</summary>
    const float AlmostOne = 0.999f;

    /// <param name="seconds">Seconds that pass.</param>
    /// <param name="origin">Previous position of the system.</param>
    /// <param name="movement">Velocity of the system.</param>
    void Emit(float seconds, Vector2 origin, Vector2 movement)
    {
        float left = seconds;
        while (IsEmitting && left > 0)
        {
            double from = _time;
            // With Duration 1, _time 0.98 and 0.03 s left, this round takes 0.02 s and the next
            // one gets 0.01 s.
            float step = (float)Math.Min(left, Math.Max(Duration - from, 0));
            _time += step;
            left -= step;
            // The window includes its start but not its end, so a burst on a boundary does not
            // fire in both steps. The extra test lets a burst at 0 fire when _time starts at 0 and
            // the step has no length.
            foreach (var burst in Bursts)
                if (burst.Time >= from && (burst.Time < _time || burst.Time == 0 && from == 0))
                    for (int i = 0; i < burst.Count; i++) Add(left, origin + movement * (seconds - left), movement);
            EmitSteadily((float)(_time - Math.Max(from, 0)), left, origin + movement * (seconds - left), movement);
            if (_time < Duration) continue;
            // Without a positive Duration, a restart would use up no time and the loop would never
            // end.
            if (Loops && Duration > 0) _time = 0;
            else IsEmitting = false;
        }
    }

    /// <summary>Distributes the particles of a frame along the distance that the system moved in it.</summary>
    void EmitSteadily(float seconds, float ago, Vector2 origin, Vector2 movement)
    {
        if (seconds <= 0) return;
        _due += Rate * seconds;
        while (_due > AlmostOne)
        {
            _due = Math.Max(_due - 1, 0);
            // With a Rate of 100 and 0.03 s, _due is 3 and the births lie 0.02, 0.01 and 0 s
            // before the end of the step.
            float earlier = _due / Rate;
            Add(ago + earlier, origin - movement * earlier, movement);
        }
    }

    /// <param name="age">Seconds since it appeared.</param>
    void Add(float age, Vector2 origin, Vector2 movement)
    {
        // Each draw advances _dice, so adding or reordering draws changes what a given Seed
        // produces.
        float life = _dice.Next(Life);
        if (age >= life) return;
        if (_count == _particles.Length)
        {
            Array.Resize(ref _particles, _count * 2 + 8);
            ReserveTrails();
        }
        var area = Node.Rect;
        var place = Shape.Pick(area, ref _dice);
        var way = place - area.Center;
        float direction = _dice.Next(Direction);
        if (Outwards && way != Vector2.Zero) direction = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(direction));
        var velocity = new Vector2(cos, sin) * _dice.Next(Speed);
        // Taken after the resize, since an earlier reference would still point into the old array.
        ref var particle = ref _particles[_count];
        particle = new Particle
        {
            Position = Vector2.TransformNormal(place, _birthPlace) + origin,
            Velocity = Vector2.TransformNormal(velocity, _birthPlace) + movement * InheritMovement,
            Life = life,
            Age = age,
            Size = _dice.Next(StartSize) * MathF.Sqrt(MathF.Abs(_birthPlace.GetDeterminant())),
            Angle = _dice.Next(StartAngle) + float.RadiansToDegrees(MathF.Atan2(_birthPlace.M12, _birthPlace.M11)),
            Spin = _dice.Next(Spin),
            Flip = Flip == default ? 0 : _dice.Next() * 360,
            FlipSpeed = _dice.Next(Flip),
            Picture = (int)(_dice.Next() * _sprites.Length),
            Color = StartColor.At(_dice.Next()),
        };
        particle.Position += particle.Velocity * age;
        BeginTrail(_count++);
    }
}
