using engine;
using engine.scene;
using sound;
using views.kit.buttons;

namespace sales;

/// <summary>Plays a character's greeting when a sale opens.</summary>
public sealed class ProductSoundPlayer : SoundPresenter
{
    /// <summary>Whether to play all sounds together, instead of a random one.</summary>
    [Bound] bool _allAtOnce;

    public void Play()
    {
        if (AudioSources.Count == 0) return;
        foreach (var sound in _allAtOnce ? AudioSources : [AudioSources[Engine.Current.Random.Next(AudioSources.Count)]]) SoundManager.Play(sound);
    }
}
