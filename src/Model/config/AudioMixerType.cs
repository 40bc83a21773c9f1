namespace model.config;

/// <summary>The kinds of sounds that can be stopped together.</summary>
[Flags]
public enum AudioMixerType
{
    None = 0,
    Sound = 1,
    Music = 2,
    Any = Sound | Music,
}
