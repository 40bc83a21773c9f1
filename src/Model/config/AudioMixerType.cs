namespace model.config;

/// <summary>What a playing sound counts as when sounds are stopped by kind.</summary>
[Flags]
public enum AudioMixerType
{
    None = 0,
    Sound = 1,
    Music = 2,
    Any = Sound | Music,
}
