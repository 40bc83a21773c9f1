namespace builder.sounds;

/// <summary>One of the layers of sound of an instrument.</summary>
abstract class SoundLayer
{
    /// <summary>Number of samples during which pitch and filters are constant.</summary>
    protected const int Stretch = 32;

    /// <summary>Semitones from which the pitch glides, and the duration in seconds.</summary>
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

    /// <summary>Semitones above the note.</summary>
    protected float Transpose { get; }

    /// <summary>Adds the note to the samples, extending them if necessary.</summary>
    public abstract void Add(Note note, Random dice, ref float[] samples);

    /// <summary>Returns the frequency at a time within the note.</summary>
    protected float FrequencyAt(float time, Note note)
    {
        double shift = Transpose;
        if (_glide != 0) shift += _glide * Math.Exp(-time * 4 / _glideTime);
        // Vibrato starts after a moment, as musicians play it.
        if (_vibrato != 0) shift += _vibrato * Math.Min(time * 2.5f, 1) * Math.Sin(time * _vibratoSpeed * Math.Tau);
        return shift == 0 ? note.Frequency : note.Frequency * (float)Math.Pow(2, shift / 12);
    }

    protected static void Grow(ref float[] samples, double seconds)
    {
        int length = (int)(seconds * Recording.Rate);
        if (length > samples.Length) Array.Resize(ref samples, length);
    }
}
