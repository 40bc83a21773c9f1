/*
 * Builds a tone by adding up detuned oscillators, then sends the sum through one low-pass filter
 * and lets the envelope shape it into the shared samples. Pitch and cutoff are updated only once
 * per Stretch of samples, while phase and filter advance with each sample. The steep waveforms are
 * rounded at their jumps by Corner, which needs the current step to know how wide a jump is.
 */
namespace builder.sounds;

enum WaveShape { Sine, Triangle, Saw, Square }

/// <summary>Held tones: several slightly different voices through a filter, for pads, flutes, basses and soft horns.</summary>
sealed class Wave : SoundLayer
{
    readonly WaveShape _shape;
    readonly int _voices;
    readonly float _detune, _cutoff, _sweep, _sweepTime, _sharpness;
    readonly Envelope _envelope;

    public Wave(Settings settings) : base(settings)
    {
        _shape = settings.Choice("shape", WaveShape.Saw);
        _voices = (int)settings.Number("voices", 1);
        // In cents, hundredths of a semitone: the distance of the outermost voices from the note.
        _detune = settings.Number("detune", 8);
        // In multiples of the note's frequency, like the additional value at the start.
        _cutoff = settings.Number("cutoff", 6);
        _sweep = settings.Number("sweep", 0);
        // Seconds until the sweep has fallen to about 2 % of its start, because e to the power of
        // -4 is 0.018.
        _sweepTime = settings.Number("sweepTime", 0.2f);
        _sharpness = settings.Number("sharpness", 0.7f);
        _envelope = new Envelope(settings, 0.02f, 0.3f, 0.8f, 0.2f);
    }

    public override void Add(Note note, Random dice, ref float[] samples)
    {
        double length = _envelope.GetLength(note.Length);
        Grow(ref samples, length);
        float[] sum = new float[(int)(length * Recording.Rate)];
        for (int voice = 0; voice < _voices; voice++)
        {
            // Spreads the voices evenly: three voices with a detune of 8 get -8, 0 and 8 cents. A
            // single voice is handled apart, as the division would be by zero.
            float cents = _voices == 1 ? 0 : _detune * (2f * voice / (_voices - 1) - 1);
            // Random phases keep the voices from starting in step, which would sound like one loud
            // attack. Each draw advances the dice that the caller passed.
            float tuning = MathF.Pow(2, cents / 1200), phase = _voices == 1 ? 0 : dice.NextSingle(), step = 0;
            for (int i = 0; i < sum.Length; i++)
            {
                if (i % Stretch == 0) step = FrequencyAt((float)i / Recording.Rate, note) * tuning / Recording.Rate;
                phase += step;
                // One subtraction is enough while the step is below 1, that is, while the
                // frequency is below the sampling rate.
                if (phase >= 1) phase -= 1;
                sum[i] += Shape(phase, step);
            }
        }
        var filter = new Filter(FilterKind.Low, _sharpness);
        for (int i = 0; i < sum.Length; i++)
        {
            // With cutoff 6, sweep 4 and force 1, the filter opens to 10 times the note's
            // frequency and sinks towards 6 times. Weaker notes open it less and sound duller.
            if (i % Stretch == 0) filter.Tune(note.Frequency * (_cutoff + _sweep * note.Force * MathF.Exp(-4f * i / Recording.Rate / _sweepTime)));
            sum[i] = filter.Next(sum[i]);
        }
        // Voices that are out of step add up in power, not in height, so the root keeps the
        // loudness similar for any number of voices.
        _envelope.Add(sum, samples, (float)note.Length, Level * note.Force / MathF.Sqrt(_voices) * 0.5f);
    }

    /// <summary>
    /// Takes a phase from 0 to 1. Sine and triangle have no jumps and need no correction. The
    /// square jumps up at 0 and down at 0.5, hence the second, subtracted corner at a shifted
    /// phase.
    /// </summary>
    float Shape(float phase, float step) => _shape switch
    {
        WaveShape.Sine => MathF.Sin(phase * MathF.Tau),
        WaveShape.Triangle => 4 * MathF.Abs(phase - 0.5f) - 1,
        WaveShape.Square => (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step),
        _ => 2 * phase - 1 - Corner(phase, step),
    };

    /// <summary>Smooths the jump of a waveform, which would otherwise cause false tones.</summary>
    static float Corner(float phase, float step)
    {
        // Just after the jump the correction runs from -1 to 0. At phase 0 a saw gives -1 + 1 = 0,
        // the middle of its jump.
        if (phase < step)
        {
            float share = phase / step;
            return share + share - share * share - 1;
        }
        // Just before the jump it rises from 0 to 1, so the saw arrives at the same middle from
        // above.
        if (phase > 1 - step)
        {
            float share = (phase - 1) / step;
            return share * share + share + share + 1;
        }
        return 0;
    }
}
