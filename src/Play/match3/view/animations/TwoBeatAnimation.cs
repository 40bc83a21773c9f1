using engine.tweens;

namespace match3.view.animations;

/// <summary>Hints come in two beats with a rest between them.</summary>
abstract class TwoBeatAnimation : TimedAnimation
{
    protected const float SecondBeat = 1.7f, BeatLength = 1;

    /// <summary>How far the hint is out, from 0 to 1.</summary>
    protected static float Beat(float time)
    {
        const int Pulses = 2;
        return Easing.Apply(Ease.InOutQuad, Pulse(time, BeatLength, Pulses) + Pulse(time - SecondBeat, BeatLength, Pulses));
    }
}
