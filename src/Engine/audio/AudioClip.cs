namespace engine.audio;

/// <summary>Fills a span with samples from a frame on; a frame holds one sample for each channel.</summary>
public delegate void ReadSamples(int firstFrame, Span<short> samples);

/// <summary>
/// A sound as it was made and is meant to be played. A short one stays in memory from its first play until it is unloaded;
/// a long one is read while it plays. Usable from any thread.
/// </summary>
/// <param name="channels">1 or 2, the samples of both alternating.</param>
/// <param name="length">In frames.</param>
public sealed class AudioClip(string name, int channels, int length, ReadSamples read)
{
    const int LongestKept = 12 * Mixer.SampleRate;

    readonly Lock _lock = new();
    short[]? _samples;

    public string Name => name;
    public int Channels => channels;
    public int Length => length;

    public bool Loops { get; init; }
    public Bus Bus { get; init; }

    /// <summary>Seconds over which it comes in, and over which it dies away when it is stopped gently.</summary>
    public float FadeIn { get; init; }

    /// <inheritdoc cref="FadeIn"/>
    public float FadeOut { get; init; } = 0.1f;

    /// <summary>Half tones by which a play may be higher or lower than the last, so that a sound heard often stays alive.</summary>
    public float Variation { get; init; }

    /// <summary>
    /// Seconds within which further plays only join the first: the same wave several times at once is nothing but louder. Nine
    /// pieces that land together are meant to sound like more than one, not nine times as loud.
    /// </summary>
    public float Crowd { get; init; } = 0.05f;

    /// <summary>Seconds at which a part of it begins, so that it may be played from there; none for what has only one beginning.</summary>
    public IReadOnlyList<float> Parts { get; init; } = [];

    internal bool IsStreamed => length > LongestKept;

    /// <summary>Frees its samples; whatever still plays keeps them until it ends.</summary>
    public void Unload()
    {
        lock (_lock) _samples = null;
    }

    /// <summary>All samples, and the frame that follows the last one.</summary>
    internal short[] Load()
    {
        lock (_lock)
        {
            if (_samples != null) return _samples;
            var samples = new short[(length + 1) * channels];
            Read(0, samples);
            return _samples = samples;
        }
    }

    /// <summary>Fills all samples: after the end of the clip comes its beginning again if it loops, or else silence.</summary>
    internal void Read(int firstFrame, Span<short> samples)
    {
        int count = Math.Min(samples.Length, (length - firstFrame) * channels);
        read(firstFrame, samples[..count]);
        var rest = samples[count..];
        if (Loops) read(0, rest[..Math.Min(rest.Length, length * channels)]);
        else rest.Clear();
    }
}
