namespace engine.audio;

/// <summary>
/// Everything that sounds, mixed for whoever plays it: a device asks for samples from a thread of its own. Without a device
/// time passes for all sounds the same, unheard. Callable from any thread.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 44100;
    const float Loudest = 0.95f, RecoveryTime = 0.3f;

    readonly Lock _lock = new();
    readonly List<Playing> _playing = [];
    readonly BusState[] _buses = [new(), new()];
    float _limit = 1;

    /// <summary>Set while a device fetches the samples.</summary>
    public bool IsHeard { get; set; }

    /// <param name="volume">Beside the clip's own.</param>
    /// <param name="speed">1 for the clip's own pitch.</param>
    public Playing Play(AudioClip clip, float volume = 1, float speed = 1)
    {
        var playing = new Playing(clip, clip.GetSamples(), volume, speed);
        lock (_lock) _playing.Add(playing);
        return playing;
    }

    public void SetMuted(Bus bus, bool isMuted)
    {
        lock (_lock) _buses[(int)bus].IsMuted = isMuted;
    }

    public void SetVolume(Bus bus, float volume)
    {
        lock (_lock) _buses[(int)bus].Volume = volume;
    }

    public void StopAll(Bus bus, bool immediately = false)
    {
        lock (_lock)
            foreach (var playing in _playing)
                if (playing.Clip.Bus == bus) playing.Stop(immediately);
    }

    /// <summary>The next samples, left and right alternating, from -1 to 1.</summary>
    public void Mix(Span<float> samples)
    {
        samples.Clear();
        Continue(samples, samples.Length / 2);
        Limit(samples);
    }

    /// <summary>Time passes although nobody listens.</summary>
    internal void Pass(float seconds)
    {
        if (!IsHeard) Continue([], (int)(seconds * SampleRate));
    }

    void Continue(Span<float> samples, int frames)
    {
        lock (_lock)
        {
            foreach (var bus in _buses) bus.BeginBlock();
            for (int i = _playing.Count - 1; i >= 0; i--)
            {
                var (playing, bus) = (_playing[i], _buses[(int)_playing[i].Clip.Bus]);
                float volume = playing.Clip.Volume;
                if (!playing.Continue(samples, frames, bus.From * volume, bus.To * volume)) _playing.RemoveAt(i);
            }
        }
    }

    /// <summary>Many sounds at once are turned down together instead of being cut off.</summary>
    void Limit(Span<float> samples)
    {
        float peak = 0;
        foreach (float sample in samples) peak = Math.Max(peak, MathF.Abs(sample));
        float from = _limit, allowed = peak > Loudest ? Loudest / peak : 1;
        float recovered = from + samples.Length / 2f / SampleRate / RecoveryTime;
        _limit = Math.Min(allowed, recovered);
        // Getting quieter has to be done when the peak comes; getting louder may take its time.
        if (_limit < from) from = _limit;
        if (from == 1 && _limit == 1) return;
        for (int i = 0; i < samples.Length; i++) samples[i] *= from + (_limit - from) * i / samples.Length;
    }

    /// <summary>Changes of a volume are spread over a block of samples, so that they do not click.</summary>
    sealed class BusState
    {
        public bool IsMuted;
        public float Volume = 1;
        public float From { get; private set; } = 1;
        public float To { get; private set; } = 1;

        public void BeginBlock()
        {
            From = To;
            To = IsMuted ? 0 : Volume;
        }
    }
}
