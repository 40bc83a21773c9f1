namespace builder.sounds;

/// <summary>One of the things that sound together in an instrument.</summary>
abstract class SoundLayer
{
    /// <summary>Samples for which pitch and filters stay the same.</summary>
    protected const int Stretch = 32;

    /// <summary>Half tones from which the pitch glides, and the seconds it takes.</summary>
    readonly float _glide, _glideTime, _vibrato, _vibratoSpeed;

    protected SoundLayer(Settings settings)
    {
        Level = settings.Number("level", 1);
        Transpose = settings.Number("transpose", 0);
        _glide = settings.Number("glide", 0);
        _glideTime = settings.Number("glideTime", 0.05f);
        _vibrato = settings.Number("vibrato", 0);
        _vibratoSpeed = settings.Number("vibratoSpeed", 5);
    }

    public float Level { get; }

    /// <summary>Half tones above the note.</summary>
    protected float Transpose { get; }

    /// <summary>Adds the note from the beginning of the samples, making them as long as it takes.</summary>
    public abstract void Add(Note note, Random dice, ref float[] samples);

    /// <summary>The frequency at a moment of the note.</summary>
    protected float FrequencyAt(float time, Note note)
    {
        double shift = Transpose;
        if (_glide != 0) shift += _glide * Math.Exp(-time * 4 / _glideTime);
        // Held notes begin to swing after a while, as players do it.
        if (_vibrato != 0) shift += _vibrato * Math.Min(time * 2.5f, 1) * Math.Sin(time * _vibratoSpeed * Math.Tau);
        return shift == 0 ? note.Frequency : note.Frequency * (float)Math.Pow(2, shift / 12);
    }

    protected static void Grow(ref float[] samples, double seconds)
    {
        int length = (int)(seconds * Recording.Rate);
        if (length > samples.Length) Array.Resize(ref samples, length);
    }
}
