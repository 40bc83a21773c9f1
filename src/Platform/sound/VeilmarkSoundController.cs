using core;
using model.config;
using views;

namespace sound;

/// <summary>Selects the music for the current scene.</summary>
public sealed class VeilmarkSoundController : BaseController
{
    static readonly PerGame<string> Place = new(static () => "");

    public static AudioClipType GetActualMusicClipType() =>
        SystemController.ViewManager.CurrentScene == Scene.Match3 ? AudioClipType.day_match : AudioClipType.day_meta;

    /// <summary>Currently no scene has ambient sounds.</summary>
    public static AudioClipType GetActualAmbientClipType() => AudioClipType.None;

    /// <summary>Restarts the scene's music.</summary>
    public static void ChangeGlobalEffectHandler()
    {
        SoundManager.StopSoundsByType(AudioMixerType.Music);
        SoundManager.Play(GetActualMusicClipType(), AudioMixerType.Music);
        SoundManager.Play(GetActualAmbientClipType());
    }

    /// <summary>For scenes other than the board. The music continues if the player stays in the same place.</summary>
    /// <param name="place">A territory or the place of an event.</param>
    public static void EnterMetaScene(string place)
    {
        var previous = SystemController.ViewManager.PreviousScene;
        bool isSamePlace = place == Place.Value;
        Place.Value = place;
        if (isSamePlace && (ViewManager.IsSceneIsMeta(previous) || ViewManager.IsSceneIsEvent(previous))) return;
        SoundManager.SetPlace(place);
        SoundManager.UnloadSoundBanks();
        SoundManager.PreloadMetaSound();
        ChangeGlobalEffectHandler();
    }
}
