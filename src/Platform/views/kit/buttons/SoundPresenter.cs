using engine.scene;
using model.config;

namespace views.kit.buttons;

/// <summary>The sounds of a view. Other code decides when they are played.</summary>
public class SoundPresenter : Component
{
    [Bound] List<AudioClipType> _audioSources = [];

    public IReadOnlyList<AudioClipType> AudioSources => _audioSources;
}
