using engine.scene;
using model.config;

namespace spares.characters;

/// <summary>Animations of a level's helper when tapped.</summary>
public sealed class ChameleonAnimationParameter
{
    [Bound] string _animation = "";
    [Bound] AudioClipType _sound;

    public string Animation => _animation;
    public AudioClipType Sound => _sound;
}
