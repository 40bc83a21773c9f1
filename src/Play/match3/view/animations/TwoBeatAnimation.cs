using engine.tweens;

namespace match3.view.animations;

/// <summary>A hint with two beats and a rest between them.</summary>
abstract class TwoBeatAnimation : TimedAnimation
{
    protected const float SecondBeat = 1.7f, BeatLength = 1;

    /// <summary>Returns the strength of the hint, from 0 to 1.</summary>
    protected static float Beat(float time)
    {
        const int Pulses = 2;
        return Easing.Apply(Ease.InOutQuad, Pulse(time, BeatLength, Pulses) + Pulse(time - SecondBeat, BeatLength, Pulses));
    }
}
