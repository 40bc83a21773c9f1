using match3.model;
using model.config;
using sound;

namespace match3.control;

/// <summary>What is heard and felt of the board. Delays count in seconds of game time from the frame that follows the call.</summary>
partial class GameFieldLogicController
{
    /// <summary>A blow is felt a little after it is seen.</summary>
    const float VibrationLag = 0.1f;

    int _automatchCount;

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
        if (Status == GameStatus.REPLAY) return;
        _automatchCount++;
        Count(LevelData.AdditionalGoalType.Automatch);
    }

    public void Vibrate(Vibration type, float delay)
    {
        if (Vibrator is { CanVibrate: true }) ExecuteInUpdate(() => Vibrator?.VibrateEffect(), delay + VibrationLag);
    }

    void PlaySound(AudioClipType audioClipType, float delay)
    {
        if (_disposed || DisableSound || audioClipType == AudioClipType.None) return;
        ExecuteInUpdate(() => SoundManager.Play(audioClipType), delay);
    }

    /// <param name="stopId">Names the one that is to be stopped.</param>
    void StartSoundLoop(AudioClipType audioClipType, float delay, int stopId)
    {
        if (_disposed || DisableSound) return;
        ExecuteInUpdate(() => SoundManager.Play(audioClipType, stopId: stopId), delay);
    }

    void StopSoundLoop(AudioClipType audioClipType, float delay, int stopId)
    {
        if (_disposed || DisableSound) return;
        ExecuteInUpdate(() => SoundManager.StopSound(audioClipType, immediate: false, stopId), delay);
    }

    /// <summary>Trembles until it is stopped.</summary>
    void StartCycledVibration(float delay)
    {
        if (Vibrator is { CanVibrate: true }) ExecuteInUpdate(() => Vibrator?.StartCycleVibration(), delay);
    }

    void StopCycledVibration(float delay) => ExecuteInUpdate(() => Vibrator?.StopCycleVibration(), delay);
}
