/*
 * Produces filtered random noise for a note, either continuous or as separate grains. Add fills a
 * buffer of its own, sweeping the filter from one frequency to another, and then the envelope
 * shapes this buffer while mixing it into the shared samples.
 */
namespace builder.sounds;

/// <summary>Breath, wind, water, sand and brushes; with grains, also crackling wood, pebbles and glitter.</summary>
sealed class Noise : SoundLayer
{
    readonly FilterKind _kind;
    readonly float _from, _to, _sweepTime, _sharpness, _grains, _grainLength;
    readonly bool _isTuned;
    readonly Envelope _envelope;

    public Noise(Settings settings) : base(settings)
    {
        _kind = settings.Choice("kind", FilterKind.Band);
        _from = settings.Number("from", 1000);
        _to = settings.Number("to", _from);
        _sweepTime = settings.Number("sweepTime", 0.3f);
        _sharpness = settings.Number("sharpness", 1);
        // Grains per second; 0 for continuous noise.
        _grains = settings.Number("grains", 0);
        _grainLength = settings.Number("grainLength", 0.004f);
        // The given frequencies are those for C4, and follow the note.
        _isTuned = settings.Text("tuned") == "true";
        // With these defaults the sustain is 0, so even a long note ends after 0.002 + 0.1 + 0.05
        // seconds.
        _envelope = new Envelope(settings, 0.002f, 0.1f, 0, 0.05f);
    }

    public override void Add(Note note, Random dice, ref float[] samples)
    {
        double length = _envelope.GetLength(note.Length);
        Grow(ref samples, length);
        float[] noise = new float[(int)(length * Recording.Rate)];
        // A grain falls to e^-5, less than 1 % of its strength, within the grain length.
        float tuning = _isTuned ? note.Frequency / 261.6f : 1, grain = _grains > 0 ? 0 : 1, fade = MathF.Exp(-5 / (_grainLength * Recording.Rate));
        var filter = new Filter(_kind, _sharpness);
        for (int i = 0; i < noise.Length; i++)
        {
            // The sweep is even in pitch, not in hertz: from 1000 to 4000 it passes 2000 halfway,
            // and it stays at the target afterwards.
            if (i % Stretch == 0) filter.Tune(_from * MathF.Pow(_to / _from, Math.Min((float)i / Recording.Rate / _sweepTime, 1)) * tuning);
            // Each sample has the same small chance to start a grain, so the rate holds only on
            // average. A new grain replaces the one still fading.
            if (_grains > 0) grain = dice.NextSingle() < _grains / Recording.Rate ? 0.4f + 0.6f * dice.NextSingle() : grain * fade;
            noise[i] = filter.Next((dice.NextSingle() * 2 - 1) * grain);
        }
        _envelope.Add(noise, samples, (float)note.Length, Level * note.Force * 1.5f);
    }
}
