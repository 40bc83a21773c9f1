namespace engine.audio;

/// <summary>
/// The part of a clip that is in memory while it plays: all of a short clip, or 1.4 seconds of a long one, while the next part is being read.
/// </summary>
sealed class Passage
{
    const int StreamedLength = 1 << 16;

    readonly AudioClip _clip;
    short[] _next = [];
    int _nextFirst = -1;
    Task _reading = Task.CompletedTask;

    public Passage(AudioClip clip)
    {
        _clip = clip;
        if (!clip.IsStreamed) (Samples, Length) = (clip.Load(), clip.Length);
    }

    /// <summary>The frames of the passage, followed by one more.</summary>
    public short[] Samples { get; private set; } = [];

    /// <summary>In frames, like <see cref="Length"/>.</summary>
    public int First { get; private set; }

    public int Length { get; private set; }

    public bool Contains(int frame) => frame >= First && frame < First + Length;

    public void MoveTo(int frame)
    {
        if (Contains(frame)) return;
        int first = frame - frame % StreamedLength;
        if (_nextFirst != first) Prepare(first);
        _reading.Wait();
        (Samples, _next) = (_next, Samples);
        (First, Length) = (first, Math.Min(StreamedLength, _clip.Length - first));
        Prepare(first + Length < _clip.Length ? first + Length : 0);
    }

    void Prepare(int first)
    {
        _reading.Wait();
        if (_next.Length == 0) _next = new short[(StreamedLength + 1) * _clip.Channels];
        var samples = _next;
        _nextFirst = first;
        _reading = Task.Run(() => _clip.Read(first, samples));
    }
}
