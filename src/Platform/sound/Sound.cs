using engine.audio;
using model.config;

namespace sound;

/// <summary>A playable instance of a clip, which can be reused.</summary>
/// <param name="keys">The recording.</param>
/// <param name="handle">Its number, which identifies it in the log.</param>
sealed class Sound(AudioClipType clipType, SoundEventKeys keys, int handle, Playing instance)
{
    public AudioClipType ClipType => clipType;
    public SoundEventKeys Keys => keys;
    public int Handle => handle;
    public Playing Instance => instance;
    public AudioMixerType MixerType { get; set; } = AudioMixerType.Sound;
    public int StopId { get; set; } = -1;
}
