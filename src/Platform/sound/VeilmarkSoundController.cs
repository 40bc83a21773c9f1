using core;
using model.config;
using views;

namespace sound;

/// <summary>Knows which music belongs to the open scene.</summary>
public sealed class VeilmarkSoundController : BaseController
{
    static string _place = "";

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

    /// <summary>For scenes other than the board: music goes on when the player comes from another of them and stays at the same place.</summary>
    /// <param name="place">A territory, or where an event takes place.</param>
    public static void EnterMetaScene(string place)
    {
        var previous = SystemController.ViewManager.PreviousScene;
        bool isSamePlace = place == _place;
        _place = place;
        if (isSamePlace && (ViewManager.IsSceneIsMeta(previous) || ViewManager.IsSceneIsEvent(previous))) return;
        SoundManager.SetPlace(place);
        SoundManager.UnloadSoundBanks();
        SoundManager.PreloadMetaSound();
        ChangeGlobalEffectHandler();
    }
}
