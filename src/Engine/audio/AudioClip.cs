namespace engine.audio;

/// <summary>Fills a span with samples. A frame has one sample per channel.</summary>
public delegate void ReadSamples(int firstFrame, Span<short> samples);

/// <summary>
/// A sound and how it should be played. A short one stays in memory after its first play; a long one is read while it plays. Usable from any thread.
/// </summary>
/// <param name="channels">1 or 2; the samples of two channels alternate.</param>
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

    /// <summary>Seconds of fade-in, and of the fade-out when it is stopped gently.</summary>
    public float FadeIn { get; init; }

    /// <inheritdoc cref="FadeIn"/>
    public float FadeOut { get; init; } = 0.1f;

    /// <summary>Largest random change of pitch, in semitones up or down, to keep frequent sounds lively.</summary>
    public float Variation { get; init; }

    /// <summary>
    /// Seconds within which further plays merge with the first. The same wave several times at once would only be louder: nine pieces that land
    /// together should not sound nine times as loud.
    /// </summary>
    public float Crowd { get; init; } = 0.05f;

    /// <summary>Seconds from which it may also be played; empty if it only has one beginning.</summary>
    public IReadOnlyList<float> Parts { get; init; } = [];

    internal bool IsStreamed => length > LongestKept;

    /// <summary>Frees its samples. Running plays keep them until they end.</summary>
    public void Unload()
    {
        lock (_lock) _samples = null;
    }

    /// <summary>Returns all samples, followed by one more frame.</summary>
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

    /// <summary>Fills all samples. Beyond the end the clip continues from its start if it loops, otherwise with silence.</summary>
    internal void Read(int firstFrame, Span<short> samples)
    {
        int count = Math.Min(samples.Length, (length - firstFrame) * channels);
        read(firstFrame, samples[..count]);
        var rest = samples[count..];
        if (Loops) read(0, rest[..Math.Min(rest.Length, length * channels)]);
        else rest.Clear();
    }
}
