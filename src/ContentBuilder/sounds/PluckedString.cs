namespace builder.sounds;

/// <summary>A plucked string: a burst of noise circulates in a loop as long as the string and becomes duller each time.</summary>
sealed class PluckedString(Settings settings) : SoundLayer(settings)
{
    readonly float _decay = settings.Number("decay", 2), _brightness = settings.Number("brightness", 0.5f),
        _place = settings.Number("place", 0.2f), _release = settings.Number("release", 0.25f);

    public override void Add(Note note, Random dice, ref float[] samples)
    {
        float frequency = FrequencyAt(10, note);
        double length = Math.Min(_decay * 1.2, note.Length + _release);
        Grow(ref samples, length);

        // The averaging below delays the signal by part of a sample; the rest is read between two samples.
        float damping = 0.5f * (1 - _brightness), period = Recording.Rate / frequency - damping;
        float[] loop = new float[(int)period + 2];
        Pluck(loop, (int)period, note.Force, dice);
        float loss = MathF.Pow(0.001f, 1 / (frequency * _decay)), last = 0, mean = 0;
        int whole = (int)period, at = whole, count = (int)(length * Recording.Rate), release = (int)(note.Length * Recording.Rate);
        float now = Level * note.Force, fade = MathF.Exp(-5 / (_release * Recording.Rate));
        float part = period - whole;
        for (int i = 0; i < count; i++)
        {
            int one = at >= whole ? at - whole : at - whole + loop.Length, two = one > 0 ? one - 1 : loop.Length - 1;
            float sample = loop[one] * (1 - part) + loop[two] * part;
            float dull = sample * (1 - damping) + last * damping;
            last = sample;
            loop[at] = dull * loss;
            if (++at == loop.Length) at = 0;
            // A remaining offset would only shift the signal.
            mean += (sample - mean) * 0.002f;
            if (i > release) now *= fade;
            samples[i] += (sample - mean) * now;
        }
    }

    /// <summary>A soft pluck gives a duller burst. The position of the finger silences some overtones.</summary>
    void Pluck(float[] loop, int period, float force, Random dice)
    {
        float[] burst = new float[period];
        float dull = 0, softness = 0.25f + 0.6f * _brightness * force, loudest = 0.001f;
        for (int i = 0; i < period; i++)
        {
            dull += ((float)dice.NextDouble() * 2 - 1 - dull) * softness;
            burst[i] = dull;
        }
        int comb = Math.Max(1, (int)(period * _place));
        for (int i = 0; i < period; i++)
        {
            loop[i] = burst[i] - burst[(i + period - comb) % period];
            loudest = Math.Max(loudest, MathF.Abs(loop[i]));
        }
        for (int i = 0; i < period; i++) loop[i] /= loudest;
    }
}
