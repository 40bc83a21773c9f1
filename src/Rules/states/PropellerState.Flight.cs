/*
 * Computes the flight of a rocket in steps of one Interval. InitProp sets position and direction,
 * LaunchProp starts the rocket when it is due, and ContinueLaunch raises it to cruising height and
 * hands it over to the target search. Once a target is assigned, ContinueFly steers towards it,
 * limits each change of speed and calls Land when the rocket is about to arrive.
 */
using System.Numerics;
using match3.model;

namespace match3.rules.states;

partial class PropellerState
{
    /// <summary>Shorter distances (in cells) and times (in seconds) count as zero.</summary>
    const float Negligible = 0.01f;

    /// <summary>Minimum time of high flight, however close the target is.</summary>
    const float MinHighFlight = 0.1f;

    /// <summary>Places the rocket on its cell and points it away from nearby borders.</summary>
    void InitProp(Prop prop)
    {
        var (x, y) = controller.IndexToIndexedXY(prop.StartIndex);
        prop.Position = new Vector2(x, y);

        var horizontal = Side(x, controller.FieldWidth);
        var vertical = Side(y, controller.FieldHeight);
        var inOpenField = horizontal == 0 && vertical == 0;
        // The direction is a fraction of the allowed angles. Rockets 2 and 3 of a set add to the
        // value of the one before, so they must be initialised in order. Near a border, a
        // BorderAvoidAngle of 0.1 gives 0.1, 0.5 and 0.9; in the open field they are a third of a
        // circle apart.
        _startDirection = prop.Orientation switch
        {
            0 => (float)controller.LogicRandom.NextDouble(),
            1 => inOpenField ? (float)controller.LogicRandom.NextDouble() : Config.BorderAvoidAngle,
            _ => _startDirection + (inOpenField ? 1f / 3 : 0.5f - Config.BorderAvoidAngle),
        };
        var (low, high) = AllowedAngles(horizontal, vertical);
        var angle = low + (high - low) * _startDirection;
        prop.Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Config.StartSpeed;
    }

    /// <summary>Returns -1 near the first border, 1 near the last, otherwise 0.</summary>
    int Side(int position, int size) =>
        position < Config.BorderAvoidDistance ? -1 : position >= size - Config.BorderAvoidDistance ? 1 : 0;

    /// <summary>
    /// As y grows downwards, positive angles point down: the top left corner (-1, -1) allows 0 to
    /// 90 degrees, right to down.
    /// </summary>
    static (float low, float high) AllowedAngles(int horizontal, int vertical) => (horizontal, vertical) switch
    {
        (-1, -1) => (0, MathF.PI / 2),
        (-1, 0) => (-MathF.PI / 2, MathF.PI / 2),
        (-1, 1) => (-MathF.PI / 2, 0),
        (0, -1) => (0, MathF.PI),
        (0, 0) => (-MathF.PI, MathF.PI),
        (0, 1) => (-MathF.PI, 0),
        (1, -1) => (MathF.PI / 2, MathF.PI),
        (1, 0) => (MathF.PI / 2, MathF.PI * 3 / 2),
        _ => (-MathF.PI, -MathF.PI / 2),
    };

    void LaunchProp(Prop prop)
    {
        var delay = (float)(prop.StartTime - controller.Time);
        // Launches up to one interval early, so that the effect gets the exact remaining delay.
        if (delay > Interval) return;

        prop.Stage = PropStage.Launch;
        prop.SpeedZ = LaunchSpeedZ(-delay);
        controller.Effects?.Specials.LaunchPropeller(delay, prop.Id, prop.SpecLogic, prop.Orientation,
            prop.Position.X, prop.Position.Y, prop.Speed.X, prop.Speed.Y, prop.SpeedZ);
        controller.Log(1, $"LaunchPropeller {prop.Id} startTime {prop.StartTime:F2}s {Describe(prop)} spec {prop.SpecLogic} orient {prop.Orientation}");
    }

    void ContinueLaunch(Prop prop)
    {
        var elapsed = FlightTime(prop);
        if (elapsed < 0) return;
        if (elapsed < Config.StartDuration)
        {
            prop.Z = LaunchZ(elapsed);
            prop.SpeedZ = LaunchSpeedZ(elapsed);
            return;
        }
        prop.Z = 1;
        prop.SpeedZ = 0;
        prop.Stage = PropStage.Search;
    }

    float LaunchZ(float elapsed) => EaseOut(elapsed / Config.StartDuration);

    /// <summary>Returns the average climb during the next interval.</summary>
    float LaunchSpeedZ(float elapsed)
    {
        var now = Math.Max(elapsed, 0);
        // The lower bound keeps the divisor above zero when the start is a full interval away.
        // With an Interval of 0.1 and 0.04 s to wait, the climb is averaged over the first 0.06 s
        // of flight.
        var next = Math.Clamp(Interval + elapsed, Negligible, Config.StartDuration);
        return (LaunchZ(next) - LaunchZ(now)) / (next - now);
    }

    /// <summary>
    /// Rises quickly at first, then levels off: half the time gives 0.75 of the height.
    /// </summary>
    static float EaseOut(float part) => part * (2 - part);

    void ContinueFly(Prop prop)
    {
        var elapsed = FlightTime(prop) - Config.StartDuration;
        // If the piece has left the target or the board, the rocket stops following it.
        var chased = prop.ChipTarget != null && controller.Chips[prop.Target] == prop.ChipTarget;
        var falling = chased && prop.ChipTarget!.IsFalling;
        prop.TargetPos = TargetPosition(prop.Target, chased);

        var way = prop.TargetPos - prop.Position;
        var distance = way.Length();
        if (distance < Negligible) distance = 0;

        var wanted = distance == 0 ? Vector2.Zero : way / distance * WantedSpeed(distance, elapsed);
        var change = wanted - prop.Speed;
        var limit = SpeedChangeLimit(prop, distance, elapsed, falling);
        // Shortens the change but keeps its direction, so the rocket turns in a curve: a change of
        // (3, 4) with a limit of 1 becomes (0.6, 0.8).
        prop.Speed = change.Length() <= limit ? wanted : prop.Speed + change / change.Length() * limit;

        var timeLeft = distance / Math.Max(Config.SpeedMin, prop.Speed.Length());
        // A falling target is followed without landing, however close it is.
        var arrives = !falling && timeLeft < Interval;
        if (arrives) Land(prop, timeLeft);

        // Unless the rocket arrives, it stays at full height until MinHighFlight has passed. With
        // an AttackDuration of 0.4, a close target gives height 1 at 0.1 s and 0.75 at 0.3 s.
        var descent = arrives ? timeLeft : Math.Max(timeLeft, Config.AttackDuration + MinHighFlight - elapsed);
        var height = EaseOut(Math.Clamp(descent / Config.AttackDuration, 0, 1));
        // Needs the old Z, so it comes before the assignment.
        prop.SpeedZ = (height - prop.Z) / Interval;
        prop.Z = height;
    }

    /// <summary>Returns column and row, between two cells while the target falls.</summary>
    Vector2 TargetPosition(int target, bool chased)
    {
        if (!chased || controller.Chips[target] is not { fallStep: { } step } chip) return CellPosition(target);
        var passed = GameFieldFall.GetStepPosition(step, (float)(controller.Time - chip.fallStartTime));
        var (dx, dy) = controller.IndexedDistance(step.StartIndex, step.EndIndex);
        return CellPosition(step.StartIndex) + new Vector2(dx * passed, dy * passed);
    }

    Vector2 CellPosition(int index)
    {
        var (x, y) = controller.IndexToIndexedXY(index);
        return new Vector2(x, y);
    }

    /// <summary>Returns the speed that covers the distance within the normal flight time.</summary>
    float WantedSpeed(float distance, float elapsed)
    {
        var timeLeft = Config.FlyDurationNorm - Config.StartDuration - elapsed;
        // Once the normal flight time is used up, a division would give a huge or negative speed,
        // so SpeedNorm applies.
        return timeLeft < Negligible ? Config.SpeedNorm : Math.Clamp(distance / timeLeft, Config.SpeedMin, Config.SpeedNorm);
    }

    /// <summary>Returns the maximum change of speed per run. It grows during the flight, and most of all close to the target.</summary>
    float SpeedChangeLimit(Prop prop, float distance, float elapsed, bool falling)
    {
        var slow = Config.AccelerationMin * Interval;
        var normal = Config.AccelerationNorm * Interval;
        var ramp = float.Lerp(slow, normal, Math.Clamp(elapsed / (Config.FlyDurationNorm - Config.StartDuration), 0, 1));
        if (falling || elapsed <= Config.FlyDurationMin - Config.StartDuration) return ramp;

        var speed = Math.Max(Config.SpeedMin, prop.Speed.Length());
        // The nearer of the two measures counts, by distance or by time. If they give 0.5 and
        // 0.25, the limit is three quarters AccelerationMax and one quarter AccelerationNorm,
        // times Interval.
        var proximity = Math.Min(distance / Config.ProximityDistance, distance / speed / Config.ProximityDuration);
        if (proximity > 1) return ramp;
        controller.Log(2, $"Prop {prop.Id} proximity {proximity:F2}");
        return float.Lerp(Config.AccelerationMax * Interval, normal, proximity);
    }
}
