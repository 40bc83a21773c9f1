namespace engine.audio;

/// <summary>
/// The part of a clip that is in memory while it plays: all of a short clip, or 1.4 seconds of a long one, while the next part is being read.
/// </summary>
sealed class Passage(AudioClip clip)
{
    const int StreamedLength = 1 << 16;

    short[] _next = [];
    int _nextFirst = -1;
    Task _reading = Task.CompletedTask;

    /// <summary>The frames of the passage, followed by one more.</summary>
    public short[] Samples { get; private set; } = [];

    /// <summary>In frames, like <see cref="Length"/>.</summary>
    public int First { get; private set; }

    public int Length { get; private set; }

    public bool Contains(int frame) => frame >= First && frame < First + Length;

    /// <summary>Reads the part with this frame, unless it is already in memory.</summary>
    public void MoveTo(int frame)
    {
        if (Contains(frame)) return;
        if (!clip.IsStreamed)
        {
            (Samples, Length) = (clip.Load(), clip.Length);
            return;
        }
        int first = frame - frame % StreamedLength;
        if (_nextFirst != first) Prepare(first);
        _reading.Wait();
        (Samples, _next) = (_next, Samples);
        (First, Length) = (first, Math.Min(StreamedLength, clip.Length - first));
        Prepare(first + Length < clip.Length ? first + Length : 0);
    }

    void Prepare(int first)
    {
        _reading.Wait();
        if (_next.Length == 0) _next = new short[(StreamedLength + 1) * clip.Channels];
        var samples = _next;
        _nextFirst = first;
        _reading = Task.Run(() => clip.Read(first, samples));
    }
}
