using System.Globalization;

namespace builder.sounds;

/// <summary>
/// Something struck that rings in a few pure tones: bars, bells, glass, wood, drops. Each tone has a ratio to the note, a loudness, and the seconds
/// until it is silent: "1:1:0.8 3.9:0.2:0.2".
/// </summary>
sealed class Modes : SoundLayer
{
    readonly List<(float Ratio, float Level, float Decay)> _modes = [];
    readonly float _attack, _release, _softness;

    public Modes(Settings settings) : base(settings)
    {
        _attack = settings.Number("attack", 0.002f);
        // Without a release, notes ring until they are silent.
        _release = settings.Number("release", 0);
        _softness = settings.Number("softness", 0.5f);
        string text = settings.Text("of", "1:1:0.5");
        foreach (string mode in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            float[] numbers = mode.Split(':')
                .Select(static part => float.TryParse(part, CultureInfo.InvariantCulture, out float number) ? number : -1).ToArray();
            if (numbers.Length == 3 && !numbers.Contains(-1)) _modes.Add((numbers[0], numbers[1], numbers[2]));
            else settings.Report($"'{mode}' is not a tone: write ratio, loudness and seconds such as 1:1:0.5");
        }
    }

    public override void Add(Note note, Random dice, ref float[] samples)
    {
        // Smaller bodies ring for a shorter time.
        float size = Math.Clamp(MathF.Sqrt(262 / note.Frequency), 0.4f, 1.6f);
        foreach (var (ratio, level, decay) in _modes)
        {
            if (FrequencyAt(10, note) * ratio > 16000) continue;
            float life = decay * size;
            double length = _release > 0 ? Math.Min(life, note.Length + _release) : life;
            Grow(ref samples, length);
            // A soft stroke produces fewer high tones.
            float loudness = level * Level * MathF.Pow(note.Force, 1 + _softness * (ratio - 1) / 2);
            Ring(samples.AsSpan(0, (int)(length * Recording.Rate)), note, ratio, life, loudness);
        }
    }

    /// <summary>Adds a decaying sine wave, calculated as a rotating vector.</summary>
    void Ring(Span<float> samples, Note note, float ratio, float life, float loudness)
    {
        double x = loudness, y = 0;
        int attack = (int)(_attack * Recording.Rate), release = _release > 0 ? (int)(note.Length * Recording.Rate) : int.MaxValue;
        for (int start = 0; start < samples.Length; start += Stretch)
        {
            float time = (float)start / Recording.Rate;
            double angle = Math.Tau * FrequencyAt(time, note) * ratio / Recording.Rate;
            double shrink = Math.Exp((-6.9 / life - (start >= release ? 5 / _release : 0)) / Recording.Rate);
            double cos = Math.Cos(angle) * shrink, sin = Math.Sin(angle) * shrink;
            int end = Math.Min(start + Stretch, samples.Length);
            for (int i = start; i < end; i++)
            {
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
                samples[i] += i < attack ? (float)y * i / attack : (float)y;
            }
        }
    }
}
