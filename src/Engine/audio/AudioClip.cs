namespace engine.audio;

/// <summary>
/// A sound as it was made and is meant to be played. Its samples are fetched when it is first played; long ones leave memory
/// again when nothing plays them.
/// </summary>
public sealed class AudioClip(string name, int channels, Func<short[]> fetchSamples)
{
    /// <summary>Longer ones are not worth the memory between two plays.</summary>
    const int LargestKept = 1 << 20;

    readonly Lock _lock = new();
    short[]? _kept;
    WeakReference<short[]>? _seen;

    public string Name => name;

    /// <summary>1 or 2, the samples of both alternating.</summary>
    public int Channels => channels;

    public bool Loops { get; init; }
    public Bus Bus { get; init; }
    public float Volume { get; init; } = 1;

    /// <summary>Seconds over which it dies away when it is stopped gently.</summary>
    public float FadeOut { get; init; } = 0.1f;

    /// <summary>Callable from any thread.</summary>
    internal short[] GetSamples()
    {
        lock (_lock)
        {
            if (_kept != null || _seen != null && _seen.TryGetTarget(out _kept)) return KeepIfSmall(_kept);
            return KeepIfSmall(fetchSamples());
        }
    }

    short[] KeepIfSmall(short[] samples)
    {
        _kept = samples.Length <= LargestKept ? samples : null;
        _seen ??= new WeakReference<short[]>(samples);
        _seen.SetTarget(samples);
        return samples;
    }
}
