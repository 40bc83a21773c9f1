using engine.scene;
using model.config;

namespace views.kit.buttons;

/// <summary>The sounds that belong to a view. Who plays them, and when, is up to others.</summary>
public class SoundPresenter : Component
{
    [Bound] List<AudioClipType> _audioSources = [];

    public IReadOnlyList<AudioClipType> AudioSources => _audioSources;
}
