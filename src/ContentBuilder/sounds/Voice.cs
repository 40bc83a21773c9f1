namespace builder.sounds;

/// <summary>A small voice without words: a hum through a mouth that changes from vowel to vowel.</summary>
sealed class Voice : SoundLayer
{
    /// <summary>The three main frequencies of each vowel.</summary>
    static readonly Dictionary<char, float[]> Vowels = new()
    {
        ['a'] = [800, 1250, 2600], ['e'] = [480, 1850, 2600], ['i'] = [300, 2200, 2950], ['o'] = [460, 850, 2500],
        ['u'] = [320, 720, 2400], ['m'] = [250, 600, 2200],
    };

    static readonly float[] Loudness = [1, 0.55f, 0.16f];

    readonly string _says;
    readonly float _size, _breath;
    readonly Envelope _envelope;

    public Voice(Settings settings) : base(settings)
    {
        _says = settings.Text("says", "a");
        // A small mouth raises all frequencies except the note itself.
        _size = settings.Number("size", 1);
        _breath = settings.Number("breath", 0.05f);
        _envelope = new Envelope(settings, 0.03f, 0.2f, 0.75f, 0.08f);
        if (_says == "" || _says.Any(static letter => !Vowels.ContainsKey(letter)))
            settings.Report($"'{_says}' are no vowels: write some of {string.Join(" ", Vowels.Keys)}");
    }

    public override void Add(Note note, Random dice, ref float[] samples)
    {
        double length = _envelope.GetLength(note.Length);
        Grow(ref samples, length);
        float[] hum = Hum(note, dice, (int)(length * Recording.Rate)), spoken = new float[hum.Length];
        for (int formant = 0; formant < Loudness.Length; formant++)
        {
            var mouth = new Filter(FilterKind.Band, 5 + 2 * formant);
            for (int i = 0; i < hum.Length; i++)
            {
                if (i % Stretch == 0) mouth.Tune(FindFormant(formant, (float)(i / (note.Length * Recording.Rate))) / _size);
                spoken[i] += mouth.Next(hum[i]) * Loudness[formant];
            }
        }
        _envelope.Add(spoken, samples, (float)note.Length, Level * note.Force * 5);
    }

    /// <summary>Returns the sound of the throat: soft pulses with some breath.</summary>
    float[] Hum(Note note, Random dice, int length)
    {
        float[] hum = new float[length];
        float phase = 0, step = 0, last = 0;
        for (int i = 0; i < length; i++)
        {
            if (i % Stretch == 0) step = FrequencyAt((float)i / Recording.Rate, note) / Recording.Rate;
            phase = (phase + step) % 1;
            // Opens slowly, closes fast, and pauses for a third of the time.
            float pulse = phase < 0.45f ? 0.5f - 0.5f * MathF.Cos(MathF.PI * phase / 0.45f)
                : phase < 0.65f ? MathF.Cos(MathF.PI / 2 * (phase - 0.45f) / 0.2f)
                : 0;
            float air = pulse + (dice.NextSingle() * 2 - 1) * _breath;
            // Lips let high tones pass more easily than low ones.
            hum[i] = 4 * (air - 0.9f * last);
            last = air;
        }
        return hum;
    }

    float FindFormant(int formant, float progress)
    {
        float place = Math.Clamp(progress, 0, 1) * (_says.Length - 1);
        int from = Math.Min((int)place, Math.Max(_says.Length - 2, 0)), to = Math.Min(from + 1, _says.Length - 1);
        float share = place - from;
        return float.Lerp(Vowels[_says[from]][formant], Vowels[_says[to]][formant], share * share * (3 - 2 * share));
    }
}
