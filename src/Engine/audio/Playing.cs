namespace engine.audio;

/// <summary>One play of a clip. All of it may be used from any thread.</summary>
public sealed class Playing
{
    readonly short[] _samples;
    readonly TaskCompletionSource _end = new(TaskCreationOptions.RunContinuationsAsynchronously);
    double _position;
    float _gain, _fadeStep;
    volatile bool _isStopping;

    internal Playing(AudioClip clip, short[] samples, float volume, float speed)
    {
        Clip = clip;
        _samples = samples;
        Volume = volume;
        Speed = speed;
        _gain = 1;
    }

    public AudioClip Clip { get; }
    public float Volume { get; set; }

    /// <summary>1 for the clip's own pitch; 2 is an octave higher and half as long.</summary>
    public float Speed { get; set; }

    /// <summary>Sounding, and not asked to stop.</summary>
    public bool IsPlaying => !_isStopping && !HasEnded;

    public bool HasEnded => _end.Task.IsCompleted;

    /// <summary>Ends when nothing of it sounds any longer.</summary>
    public Task End => _end.Task;

    /// <summary>Lets it die away as its clip says, or at once.</summary>
    public void Stop(bool immediately = false)
    {
        const float Click = 0.005f;
        _fadeStep = 1 / (Math.Max(immediately ? 0 : Clip.FadeOut, Click) * Mixer.SampleRate);
        _isStopping = true;
    }

    /// <summary>Adds its next samples to both channels, or only moves on when nobody listens. False when it has ended.</summary>
    internal bool Continue(Span<float> mix, int frames, float fromGain, float toGain)
    {
        int length = _samples.Length / Clip.Channels;
        float gainStep = (toGain - fromGain) / frames;
        for (int i = 0; i < frames; i++, _position += Speed)
        {
            if (_position >= length)
            {
                if (!Clip.Loops || length == 0) return Finish();
                _position %= length;
            }
            if (_isStopping && (_gain -= _fadeStep) <= 0) return Finish();
            if (mix.IsEmpty) continue;
            int index = (int)_position, next = index + 1 < length ? index + 1 : Clip.Loops ? 0 : index;
            float share = (float)(_position - index), gain = (fromGain + gainStep * i) * _gain * Volume / short.MaxValue;
            int right = Clip.Channels - 1;
            mix[2 * i] += gain * Blend(index * Clip.Channels, next * Clip.Channels, share);
            mix[2 * i + 1] += gain * Blend(index * Clip.Channels + right, next * Clip.Channels + right, share);
        }
        return true;
    }

    internal bool Finish()
    {
        _end.TrySetResult();
        return false;
    }

    float Blend(int index, int next, float share) => _samples[index] + (_samples[next] - _samples[index]) * share;
}
