namespace builder.sounds;

/// <summary>The volume of a note over time; times in seconds.</summary>
readonly struct Envelope(Settings settings, float attack, float decay, float sustain, float release)
{
    readonly float _attack = settings.Number("attack", attack), _decay = settings.Number("decay", decay),
        _sustain = settings.Number("sustain", sustain), _release = settings.Number("release", release);

    /// <summary>Returns how long a note of this length is audible.</summary>
    public double GetLength(double note) => (_sustain > 0 ? note : Math.Min(note, _attack + _decay)) + _release;

    /// <summary>Applies the envelope to samples and adds them to others.</summary>
    public void Add(ReadOnlySpan<float> samples, Span<float> to, float note, float level)
    {
        const int Stretch = 16;
        float from = At(0, note);
        for (int i = 0; i < samples.Length; i += Stretch)
        {
            float next = At((i + Stretch) / (float)Recording.Rate, note), step = (next - from) / Stretch;
            for (int j = i; j < Math.Min(i + Stretch, samples.Length); j++, from += step) to[j] += samples[j] * from * level;
            from = next;
        }
    }

    float At(float time, float note)
    {
        float level = time < _attack ? Ease(time / _attack) : _sustain + (1 - _sustain) * MathF.Exp(-(time - _attack) * 5 / Math.Max(_decay, 0.001f));
        return time <= note ? level : level * MathF.Exp(-(time - note) * 5 / Math.Max(_release, 0.001f));
    }

    static float Ease(float share) => share * share * (3 - 2 * share);
}
