using match3.model;
using model.config;

namespace sound;

/// <summary>Plays sounds and music. Still silent.</summary>
public static class SoundManager
{
    /// <param name="delay">In seconds of game time.</param>
    /// <param name="stopId">Tells several plays of the same clip apart when one of them is to end.</param>
    public static void Play(AudioClipType clip, AudioMixerType mixer = AudioMixerType.Sound, float delay = 0, int stopId = -1) { }

    /// <summary>Ends all plays of the clip that were started with that id.</summary>
    public static void StopSound(AudioClipType clip, bool immediate, int stopId) { }

    /// <summary>Makes the sounds of the level ready.</summary>
    public static void PreloadM3Sound(LevelData level) { }

    /// <summary>Lets go of what was made ready.</summary>
    public static void UnloadSoundBanks() { }

    /// <summary>Ends everything that plays on these mixers.</summary>
    public static void StopSoundsByType(AudioMixerType mixers, bool immediate) { }
}
