using engine.audio;
using model.config;

namespace sound;

/// <summary>One play of a clip; afterwards it waits to be played again.</summary>
/// <param name="keys">The recording that it plays.</param>
/// <param name="handle">Its number, by which the log tells it from others of its clip.</param>
sealed class Sound(AudioClipType clipType, SoundEventKeys keys, int handle, Playing instance)
{
    public AudioClipType ClipType => clipType;
    public SoundEventKeys Keys => keys;
    public int Handle => handle;
    public Playing Instance => instance;
    public AudioMixerType MixerType { get; set; } = AudioMixerType.Sound;
    public int StopId { get; set; } = -1;
}
