using engine;
using engine.scene;
using model.config;
using sound;

namespace sales;

/// <summary>Somebody greets the player as a sale opens.</summary>
public sealed class ProductSoundPlayer : Component
{
    [Bound] List<AudioClipType> _sounds;

    /// <summary>All of them together, instead of any one.</summary>
    [Bound] bool _allAtOnce;

    public void Play()
    {
        if (_sounds.Count == 0) return;
        foreach (var sound in _allAtOnce ? _sounds : [_sounds[Engine.Current.Random.Next(_sounds.Count)]]) SoundManager.Play(sound);
    }
}
