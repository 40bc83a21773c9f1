/*
 * Calculates the movement of falling pieces as a chain of steps with constant acceleration.
 * CalculateNextStep takes the previous step, or null for a piece at rest, and derives the next one
 * from its end time and end speed; the caller keeps the step and passes it back. GetStepPosition
 * then turns a step and a time into a distance for drawing or checking. The object stores only its
 * settings and the delay of a first step, so one instance can serve many pieces.
 */
using System.Text;

namespace match3.model;

/// <summary>
/// How pieces fall. A piece moves one cell per step and keeps its speed, so it accelerates over a long fall. Distances are in cells, times in logic
/// seconds.
/// </summary>
public sealed class GameFieldFall
{
    /// <summary>
    /// LEFT and RIGHT are diagonal steps, one row down and one column to the side. No step goes
    /// purely sideways.
    /// </summary>
    public enum Direction
    {
        DOWN = 0,
        LEFT = 1,
        RIGHT = 2,
    }

    /// <summary>One step of one piece. Its times are relative to the start of the fall.</summary>
    public readonly record struct Step
    {
        public int Number { get; init; }
        public int StartIndex { get; init; }
        public int EndIndex { get; init; }
        public Direction Direction { get; init; }
        public float StartTime { get; init; }
        public float EndTime { get; init; }
        public float StartSpeed { get; init; }
        public float EndSpeed { get; init; }
        public float Acceleration { get; init; }

        /// <summary>How long the piece still blocks the cell that it leaves.</summary>
        public float ExitDelay { get; init; }

        /// <summary>
        /// Never stored, so it always agrees with the two times.
        /// </summary>
        public float Delay => EndTime - StartTime;

        public override string ToString() =>
            $"step {Number}: {Direction}, time {StartTime:F3}=>{EndTime:F3}/{Delay:F3}s, speed {StartSpeed:F1}=>{EndSpeed:F1}, accel {Acceleration:F1}";
    }

    /// <summary>
    /// The square root of 2, the path between the centres of two diagonal neighbours. Its
    /// reciprocal below converts a path back to a distance along one axis.
    /// </summary>
    public const float DiagonalDistance = 1.4142135f;
    public const float DiagonalDistanceRecip = 0.70710677f;

    /// <summary>A piece slightly above the maximum speed slows down at once, a faster one during the step.</summary>
    const float SmoothDecelerationAfterOverspeed = 1.05f;

    readonly Match3Levels.FallSettings _settings;

    public GameFieldFall(Match3Levels.FallSettings settings)
    {
        // Has to come first, because CalculateNextStep reads the settings.
        _settings = settings;
        // With a width of 1, going from 0 to 1 is a step straight down.
        FirstStepDelay = CalculateNextStep(null, 0, 1, 1).Delay;
    }

    /// <summary>Duration of a straight step from rest.</summary>
    public float FirstStepDelay { get; }

    /// <summary>
    /// Indexes run row by row, so adding the width leads one row down. With a width of 9, cell 20
    /// leads to 28 on the LEFT, 30 on the RIGHT and 29 straight DOWN. Any other target also counts
    /// as DOWN, and column edges are not checked.
    /// </summary>
    public static Direction GetDirection(int from, int to, int fieldWidth) =>
        to == from + fieldWidth - 1 ? Direction.LEFT : to == from + fieldWidth + 1 ? Direction.RIGHT : Direction.DOWN;

    public static float GetDistance(Direction direction) => direction == Direction.DOWN ? 1 : DiagonalDistance;

    /// <summary>Returns the distance along each axis at the given time.</summary>
    public static float GetStepPosition(in Step step, float time)
    {
        // The time must count from the start of the fall, as StartTime does. It is not limited to
        // the step: a time after EndTime continues the movement beyond the target cell.
        var passed = time - step.StartTime;
        var distance = passed * (step.StartSpeed + passed * step.Acceleration * 0.5f);
        // The result has no sign, so for LEFT the caller has to subtract it from the column
        // position. At the end of a diagonal step it is 1.414 * 0.707 = 1 cell.
        return step.Direction == Direction.DOWN ? distance : distance * DiagonalDistanceRecip;
    }

    public Step CalculateNextStep(Step? previous, int from, int to, int fieldWidth)
    {
        // Equal indexes mean a step of full length straight down. Without this test, a board one
        // cell wide would report LEFT, because from + 1 - 1 is from.
        var direction = from == to ? Direction.DOWN : GetDirection(from, to, fieldWidth);
        var down = direction == Direction.DOWN;
        var distance = GetDistance(direction);
        var limit = down ? _settings.LimitSpeedDown : _settings.LimitSpeedDiagonal;
        var acceleration = down ? _settings.AccelerationDown : _settings.AccelerationDiagonal;
        // The carried speed can exceed the limit, for example when a fast vertical fall turns into
        // a diagonal with a lower limit. The branches below deal with that.
        var startSpeed = previous is { } last ? CarrySpeed(last, direction)
            : down ? _settings.StartSpeedDown : _settings.StartSpeedDiagonal;

        float endSpeed;
        if (startSpeed > limit * SmoothDecelerationAfterOverspeed)
        {
            // With a limit of 10, this applies above 10.5. A start at 12 over 1 cell gives an
            // acceleration of (100 - 144) / 2 = -22 and a duration of 2 / 22 = 0.091 s.
            endSpeed = limit;
            acceleration = AccelerationBetween(startSpeed, endSpeed, distance);
        }
        else if (startSpeed >= limit)
        {
            // A speed from 10 to 10.5 drops to 10 at once, and the step runs at constant speed.
            startSpeed = endSpeed = limit;
            acceleration = 0;
        }
        else
        {
            endSpeed = MathF.Sqrt(2 * acceleration * distance + startSpeed * startSpeed);
            if (endSpeed > limit)
            {
                // The acceleration is lowered so that the piece reaches the limit exactly at the
                // end of the step. From 8 to 10 over 1 cell it becomes (100 - 64) / 2 = 18.
                endSpeed = limit;
                acceleration = AccelerationBetween(startSpeed, endSpeed, distance);
            }
        }

        var startTime = previous?.EndTime ?? 0;
        // Without acceleration the speeds are equal and the first formula would be 0 / 0. The
        // start speed must then be above 0, or the duration is infinite.
        var duration = acceleration != 0 ? (endSpeed - startSpeed) / acceleration : distance / startSpeed;
        // Without a previous step, Number + 1 is null, so numbering starts at 0.
        return new Step
        {
            Number = previous?.Number + 1 ?? 0,
            StartIndex = from,
            EndIndex = to,
            Direction = direction,
            StartTime = startTime,
            EndTime = startTime + duration,
            StartSpeed = startSpeed,
            EndSpeed = endSpeed,
            Acceleration = acceleration,
            ExitDelay = duration * _settings.ExitDelayRatio,
        };
    }

    /// <summary>The settings with two sample falls, for the log.</summary>
    public override string ToString()
    {
        const int samples = 12;
        const int width = 10;
        var text = new StringBuilder("GameFieldFall.Init\n")
            .Append($"AccelerationDown {_settings.AccelerationDown:F2}, StartSpeedDown {_settings.StartSpeedDown:F2}, ")
            .Append($"LimitSpeedDown {_settings.LimitSpeedDown:F2}\n")
            .Append($"AccelerationDiagonal {_settings.AccelerationDiagonal:F2}, StartSpeedDiagonal {_settings.StartSpeedDiagonal:F2}, ")
            .Append($"LimitSpeedDiagonal {_settings.LimitSpeedDiagonal:F2}\n")
            .Append($"ExitDelayRatio {_settings.ExitDelayRatio:F2}\n")
            .Append($"DiagonalEnterSpeedConversion {_settings.DiagonalEnterSpeedConversion:F2}, ")
            .Append($"DiagonalExitSpeedConversion {_settings.DiagonalExitSpeedConversion:F2}, ")
            .Append($"DiagonalTurnSpeedConversion {_settings.DiagonalTurnSpeedConversion:F2}\n")
            .Append($"SpeedConversionThreshold {_settings.SpeedConversionThreshold:F2}\n");
        AppendSamples("Down steps:\n", width);
        AppendSamples("\nDiagonal steps:\n", width + 1);
        return text.Append('\n').ToString();

        void AppendSamples(string title, int to)
        {
            var steps = new List<Step>();
            // Each sample starts from cell 0 again, because only the difference of the indexes
            // matters: 10 is straight down, 11 is RIGHT. Speed and time continue from the previous
            // sample.
            for (int i = 0; i < samples; i++) steps.Add(CalculateNextStep(i == 0 ? null : steps[^1], 0, to, width));
            text.Append(title).AppendJoin('\n', steps);
        }
    }

    /// <summary>A change of direction only affects the speed above a threshold.</summary>
    float CarrySpeed(in Step previous, Direction direction)
    {
        // With a threshold of 4 and a conversion of 0.5, a speed of 10 becomes 4 + 6 * 0.5 = 7,
        // while a speed of 3 stays 3.
        var excess = previous.EndSpeed - _settings.SpeedConversionThreshold;
        return previous.Direction == direction || excess <= 0
            ? previous.EndSpeed
            : _settings.SpeedConversionThreshold + excess * GetSpeedConversion(previous.Direction, direction);
    }

    /// <summary>
    /// Expects two different directions. If neither is DOWN, the piece turns from one diagonal to
    /// the other.
    /// </summary>
    float GetSpeedConversion(Direction previous, Direction current) =>
        previous == Direction.DOWN ? _settings.DiagonalEnterSpeedConversion
        : current == Direction.DOWN ? _settings.DiagonalExitSpeedConversion
        : _settings.DiagonalTurnSpeedConversion;

    /// <summary>
    /// Solves v² = u² + 2ad for a. The result is negative if the piece slows down.
    /// </summary>
    static float AccelerationBetween(float startSpeed, float endSpeed, float distance) =>
        (endSpeed * endSpeed - startSpeed * startSpeed) * 0.5f / distance;
}
