using core;
using model.config;
using views;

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

    /// <summary>For scenes other than the board: music goes on when the player comes from another of them.</summary>
    public static void EnterMetaScene()
    {
        var previous = SystemController.ViewManager.PreviousScene;
        if (ViewManager.IsSceneIsMeta(previous) || ViewManager.IsSceneIsEvent(previous)) return;
        SoundManager.UnloadSoundBanks();
        SoundManager.PreloadMetaSound();
        ChangeGlobalEffectHandler();
    }
}
