using engine.scene;
using model.config;

namespace level.panels;

/// <summary>What the helper of a level does when he is tapped.</summary>
public sealed class ChameleonAnimationParameter
{
    [Bound] string _animation = "";
    [Bound] AudioClipType _sound;

    public string Animation => _animation;
    public AudioClipType Sound => _sound;
}
