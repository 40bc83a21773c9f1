using match3.model;
using model.config;
using sound;

namespace match3.control;

/// <summary>What is heard and felt of the board. Delays count in seconds of game time from the frame that follows the call.</summary>
partial class GameFieldEffectsController
{
    /// <summary>A blow is felt a little after it is seen.</summary>
    const float VibrationLag = 0.1f;

    public void UserMatch() => PlaySound(AudioClipType.RegularMatch, 0);

    /// <summary>Every further match of a cascade sounds higher than the last.</summary>
    public void Automatch(int automatchCount)
    {
        var sound = automatchCount switch
        {
            <= 0 => AudioClipType.RegularMatch,
            1 => AudioClipType.AutoMatch1,
            2 => AudioClipType.AutoMatch2,
            3 => AudioClipType.AutoMatch3,
            4 => AudioClipType.AutoMatch4,
            _ => AudioClipType.AutoMatch5,
        };
        // The tester's board plays many cascades at a time.
        if (!DebugMode || sound == AudioClipType.RegularMatch) PlaySound(sound, 0);
        game.CountAutomatch();
    }

    public void Vibrate(Vibration type, float delay)
    {
        if (game.Vibrator is { CanVibrate: true }) ExecuteInUpdate(() => game.Vibrator?.VibrateEffect(), delay + VibrationLag);
    }

    void PlaySound(AudioClipType audioClipType, float delay)
    {
        if (DisableSound || audioClipType == AudioClipType.None) return;
        ExecuteInUpdate(() => SoundManager.Play(audioClipType), delay);
    }

    /// <param name="stopId">Names the one that is to be stopped.</param>
    void StartSoundLoop(AudioClipType audioClipType, float delay, int stopId)
    {
        if (DisableSound) return;
        ExecuteInUpdate(() => SoundManager.Play(audioClipType, stopId: stopId), delay);
    }

    void StopSoundLoop(AudioClipType audioClipType, float delay, int stopId)
    {
        if (DisableSound) return;
        ExecuteInUpdate(() => SoundManager.StopSound(audioClipType, immediate: false, stopId), delay);
    }

    /// <summary>Trembles until it is stopped.</summary>
    void StartCycledVibration(float delay)
    {
        if (game.Vibrator is { CanVibrate: true }) ExecuteInUpdate(() => game.Vibrator?.StartCycleVibration(), delay);
    }

    void StopCycledVibration(float delay) => ExecuteInUpdate(() => game.Vibrator?.StopCycleVibration(), delay);
}
