using System.Collections;
using engine;
using engine.particles;
using engine.scene;
using engine.tasks;
using model.config;
using sound;

namespace views.kit.effects;

/// <summary>Plays the sound of an effect: every few seconds, or whenever it emits many particles.</summary>
public sealed class VFXSoundPlayer : Component
{
    [Bound] AudioClipType _clipToPlay = AudioClipType.reward_confetti;
    [Bound] bool _autoStart = true, _playOnce;

    /// <summary>Seconds in which all elements with this sound play it only once, such as houses that are built together; 0 if each plays its own.</summary>
    [Bound] float _sharedFor;

    /// <summary>Seconds before each play.</summary>
    [Bound] float _loopDelay;

    /// <summary>Number of particles that trigger the sound; 0 to play it every few seconds instead.</summary>
    [Bound] int _minParticlesCount;

    /// <summary>When each shared sound was last played, in seconds of the game's clock.</summary>
    static readonly PerGame<Dictionary<AudioClipType, double>> LastPlays = new(static () => []);

    ParticleSystem? _particles;
    Routine? _routine;

    /// <summary>Does nothing if it is already running.</summary>
    public void StartFunctioning()
    {
        if (_routine is not { IsDone: false }) _routine = Run(_minParticlesCount > 0 ? PlayByParticles() : PlayByTime());
    }

    /// <summary>Fades out the current sound. Later ones are played normally.</summary>
    public void StopSound() => SoundManager.StopSound(_clipToPlay, immediate: false, stopId: -1);

    protected override void OnFirstFrame()
    {
        if (_autoStart) StartFunctioning();
    }

    IEnumerator PlayByTime()
    {
        do
        {
            yield return new Pause(_loopDelay);
            Play();
        }
        while (!_playOnce);
    }

    IEnumerator PlayByParticles()
    {
        _particles ??= Node.GetBelow<ParticleSystem>();
        do
        {
            while (!HasMany()) yield return null;
            Play();
            while (HasMany()) yield return null;
        }
        while (!_playOnce);
    }

    void Play()
    {
        double now = Engine.Current.Clock.Time;
        if (_sharedFor > 0)
        {
            if (LastPlays.Value.TryGetValue(_clipToPlay, out double last) && now - last < _sharedFor) return;
            LastPlays.Value[_clipToPlay] = now;
        }
        SoundManager.Play(_clipToPlay);
    }

    bool HasMany() => _particles is { Exists: true } && _particles.LiveCount >= _minParticlesCount;
}
