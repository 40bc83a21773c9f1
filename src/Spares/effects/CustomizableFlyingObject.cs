/*
 * Gives a flight a changing tempo, plus growing and shrinking of its node, from timings that are
 * read when the sequence is built, so SetTimings has to come first.
 */
using engine.scene;
using engine.tweens;
using views.kit.flights;

namespace spares.effects;

/// <summary>Changes its speed during the flight according to its timings.</summary>
public sealed class CustomizableFlyingObject : BaseFlyingObject
{
    const float NormalSpeed = 0.8f, SpeedUpTime = 0.3f, ScaleUpDuration = 0.4f, ScaleDownDuration = 0.2f;

    [Bound] CustomizableFlyingObjectTimings _timings = new(2, 2.4f, 0.5f, 0.5f, 0, 1.2f);

    public void SetTimings(CustomizableFlyingObjectTimings timings) => _timings = timings;

    protected override void CustomizeTimings(Sequence flight, float defaultTimeScale)
    {
        float speed = defaultTimeScale * NormalSpeed;
        // With the default timings, the flight starts at 0.8 * 2 = 1.6 times the default scale,
        // drops to 0.4 and ends at 1.92.
        flight.TimeScale = speed * _timings.StartTimeScale;
        ChangeSpeed(flight, at: 0, speed * _timings.SlowestTimeScale, _timings.TimeToReduceTimeScale);
        // Starts when the slowing ends, so the two changes do not overlap.
        ChangeSpeed(flight, _timings.TimeToReduceTimeScale, speed * _timings.EndTimeScale, SpeedUpTime);
        flight.Insert(_timings.ScaleUpTime, Node.TweenScale(1, ScaleUpDuration).WithEase(Ease.OutBack))
            .Insert(_timings.ScaleDownTime, Node.TweenScale(0, ScaleDownDuration));
    }
}
