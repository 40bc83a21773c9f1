namespace engine.audio;

/// <summary>Plays a clip, repeatedly if wanted. Usable from any thread.</summary>
public sealed class Playing
{
    /// <summary>Shortest fade, in seconds. A sound that stops abruptly clicks.</summary>
    const float Click = 0.005f;

    readonly Mixer _mixer;
    readonly Passage _passage;
    double _position;
    int _start;
    float _volume, _speed, _gain, _gainStep;
    volatile bool _isStopping, _hasEnded = true;

    internal Playing(Mixer mixer, AudioClip clip)
    {
        _mixer = mixer;
        Clip = clip;
        _passage = new Passage(clip);
        if (!clip.IsStreamed) Prepare(0);
    }

    public AudioClip Clip { get; }

    /// <summary>Whether it sounds and has not been asked to stop.</summary>
    public bool IsPlaying => !_isStopping && !_hasEnded;

    public bool HasEnded => _hasEnded;

    /// <summary>Raised on the mixing thread when it is silent. Listeners should do very little there.</summary>
    public event Action? Ended;

    /// <summary>Does nothing while it is still playing.</summary>
    /// <param name="from">Seconds from the start of the clip.</param>
    public void Start(float from = 0)
    {
        if (!_hasEnded) return;
        _start = Math.Clamp((int)(from * Mixer.SampleRate), 0, Math.Max(Clip.Length - 1, 0));
        Prepare(_start);
        _mixer.Add(this);
    }

    /// <summary>Fades out as the clip prescribes, or stops at once.</summary>
    public void Stop(bool immediately = false)
    {
        _gainStep = -StepOf(immediately ? 0 : Clip.FadeOut);
        _isStopping = true;
    }

    /// <summary>The current frame.</summary>
    internal double Position => _position;

    internal void Begin(float volume, float speed)
    {
        (_position, _volume, _speed) = (_start, volume, speed);
        (_gain, _gainStep) = Clip.FadeIn > 0 ? (0, StepOf(Clip.FadeIn)) : (1, 0);
        _isStopping = _hasEnded = false;
    }

    /// <summary>Adds its next samples to both channels, or only advances if no device listens. Returns false when it has ended.</summary>
    internal bool Continue(Span<float> mix, int frames, float fromVolume, float toVolume)
    {
        int length = Clip.Length, right = Clip.Channels - 1;
        float volumeStep = (toVolume - fromVolume) / frames;
        for (int i = 0; i < frames; i++, _position += _speed)
        {
            if (_position >= length)
            {
                if (!Clip.Loops || length == 0) return false;
                _position %= length;
            }
            _gain = Math.Min(_gain + _gainStep, 1);
            if (_isStopping && _gain <= 0) return false;
            if (mix.IsEmpty) continue;
            int frame = (int)_position;
            if (!_passage.Contains(frame)) _passage.MoveTo(frame);
            int index = (frame - _passage.First) * Clip.Channels;
            float share = (float)(_position - frame), volume = (fromVolume + volumeStep * i) * _gain * _volume / short.MaxValue;
            mix[2 * i] += volume * Blend(index, share);
            mix[2 * i + 1] += volume * Blend(index + right, share);
        }
        return true;
    }

    internal void End()
    {
        _hasEnded = true;
        Ended?.Invoke();
    }

    /// <summary>Reads the samples in advance, so that the mixing thread does not have to wait for them. Unheard sounds need none.</summary>
    void Prepare(int frame)
    {
        if (_mixer.IsHeard) _passage.MoveTo(frame);
    }

    static float StepOf(float seconds) => 1 / (Math.Max(seconds, Click) * Mixer.SampleRate);

    /// <summary>Between a sample and the next of its channel.</summary>
    float Blend(int index, float share)
    {
        var samples = _passage.Samples;
        return samples[index] + (samples[index + Clip.Channels] - samples[index]) * share;
    }
}
