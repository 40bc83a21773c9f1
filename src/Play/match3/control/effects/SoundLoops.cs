using model.config;
using sound;

namespace match3.control.effects;

/// <summary>Sounds of the board that repeat until stopped. Main thread only.</summary>
public sealed class SoundLoops
{
    readonly HashSet<(AudioClipType Clip, int StopId)> _playing = [];

    /// <param name="stopId">Identifies the sound for stopping it.</param>
    public void Start(AudioClipType clip, int stopId)
    {
        SoundManager.Play(clip, stopId: stopId);
        _playing.Add((clip, stopId));
    }

    public void Stop(AudioClipType clip, int stopId)
    {
        SoundManager.StopSound(clip, immediate: false, stopId);
        _playing.Remove((clip, stopId));
    }

    /// <summary>Stops what the board has not ended itself, because the player has left in the middle of a turn.</summary>
    public void StopAll()
    {
        foreach (var (clip, stopId) in _playing) SoundManager.StopSound(clip, immediate: false, stopId);
        _playing.Clear();
    }
}
