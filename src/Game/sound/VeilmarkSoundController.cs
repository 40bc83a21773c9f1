using core;
using model.config;

namespace sound;

/// <summary>Knows which music belongs to the open scene.</summary>
public sealed class VeilmarkSoundController : BaseController
{
    public static AudioClipType GetActualMusicClipType() =>
        SystemController.ViewManager.CurrentScene == Scene.Match3 ? AudioClipType.day_match : AudioClipType.day_meta;

    /// <summary>No scene has sounds of its surroundings yet.</summary>
    public static AudioClipType GetActualAmbientClipType() => AudioClipType.None;

    /// <summary>Begins the scene's music anew.</summary>
    public static void ChangeGlobalEffectHandler()
    {
        SoundManager.StopSoundsByType(AudioMixerType.Music);
        SoundManager.Play(GetActualMusicClipType(), AudioMixerType.Music);
        SoundManager.Play(GetActualAmbientClipType());
    }
}
