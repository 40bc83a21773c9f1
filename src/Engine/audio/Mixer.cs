namespace engine.audio;

/// <summary>
/// Mixes all sounds. The sound device asks for samples on a thread of its own; without a device, sounds advance unheard. Callable from any thread.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 48000;

    /// <summary>Frames by which the output is late, because the limiter must know each peak in advance.</summary>
    public const int Delay = SampleRate * 6 / 1000;

    readonly Lock _lock = new();
    readonly List<Playing> _playing = [];
    readonly List<Playing> _ended = [];
    readonly BusSwitch[] _buses = [new(), new()];
    readonly Limiter _limiter = new();
    readonly Random _random = new();
    volatile bool _isPaused;
    bool _wasPaused;

    /// <summary>Whether a device fetches the samples.</summary>
    public bool IsHeard { get; set; }

    /// <summary>Whether all sounds are silent, for example while the window is minimised. Afterwards they continue where they stopped.</summary>
    public bool IsPaused { get => _isPaused; set => _isPaused = value; }

    /// <summary>Prepares a clip without starting it.</summary>
    public Playing Prepare(AudioClip clip) => new(this, clip);

    public Playing Play(AudioClip clip)
    {
        var playing = Prepare(clip);
        playing.Start();
        return playing;
    }

    public void SetMuted(Bus bus, bool isMuted)
    {
        lock (_lock) _buses[(int)bus].IsMuted = isMuted;
    }

    /// <summary>Fills the next samples: left and right alternating, from -1 to 1.</summary>
    public void Mix(Span<float> samples)
    {
        samples.Clear();
        bool isPaused = _isPaused;
        if (!isPaused || !_wasPaused) Continue(samples, samples.Length / 2);
        if (isPaused != _wasPaused) Fade(samples, isOut: isPaused);
        _wasPaused = isPaused;
        _limiter.Apply(samples);
    }

    /// <summary>Advances all sounds although no device is listening.</summary>
    internal void Pass(float seconds)
    {
        if (!IsHeard) Continue([], (int)(seconds * SampleRate));
    }

    internal void Add(Playing playing)
    {
        var clip = playing.Clip;
        lock (_lock)
        {
            int others = _playing.Count(other => other.Clip == clip && other.Position < clip.Crowd * SampleRate);
            float halfTones = clip.Variation * (2 * _random.NextSingle() - 1);
            playing.Begin(1f / ((1 + others) * (1 + others)), MathF.Pow(2, halfTones / 12));
            _playing.Add(playing);
        }
    }

    void Continue(Span<float> samples, int frames)
    {
        lock (_lock)
        {
            foreach (var bus in _buses) bus.Continue(frames);
            for (int i = _playing.Count - 1; i >= 0; i--)
            {
                var (playing, bus) = (_playing[i], _buses[(int)_playing[i].Clip.Bus]);
                if (playing.Continue(samples, frames, bus.From, bus.To)) continue;
                _playing.RemoveAt(i);
                _ended.Add(playing);
            }
            foreach (var playing in _ended) playing.End();
            _ended.Clear();
        }
    }

    /// <summary>Avoids a click at the start and the end of a pause.</summary>
    static void Fade(Span<float> samples, bool isOut)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            float share = (float)i / samples.Length;
            samples[i] *= isOut ? 1 - share : share;
        }
    }

    /// <summary>Fades when switched, to avoid a click.</summary>
    sealed class BusSwitch
    {
        const float GlideTime = 0.1f;

        public bool IsMuted;
        public float From { get; private set; } = 1;
        public float To { get; private set; } = 1;

        public void Continue(int frames)
        {
            float step = frames / (GlideTime * SampleRate);
            From = To;
            To = Math.Clamp(To + (IsMuted ? -step : step), 0, 1);
        }
    }
}
