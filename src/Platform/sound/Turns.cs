using engine.audio;
using model.config;

namespace sound;

/// <summary>
/// Chooses the next recording of a clip. The tunes of a place are played in turn, and each starts with a different part every time, so that players
/// do not always hear the same first bars.
/// </summary>
sealed class Turns(IReadOnlyDictionary<AudioClipType, SoundEventData[]> sounds)
{
    readonly Dictionary<(AudioClipType Clip, string Place), int> _heard = [];

    /// <summary>The player's current place in the game.</summary>
    public string Place { get; set; } = "";

    /// <summary>Returns null if the clip has no recording.</summary>
    public SoundEventKeys? GetNext(AudioClipType clip) => GetTunes(clip) is { Length: > 0 } tunes ? tunes[GetHeard(clip) % tunes.Length].Keys : null;

    /// <summary>Returns the second at which it starts this time.</summary>
    public float Take(AudioClipType clip, AudioClip recording)
    {
        int heard = GetHeard(clip);
        _heard[(clip, Place)] = heard + 1;
        return recording.Parts.Count == 0 ? 0 : recording.Parts[heard / GetTunes(clip).Length % recording.Parts.Count];
    }

    int GetHeard(AudioClipType clip) => _heard.GetValueOrDefault((clip, Place));

    SoundEventData[] GetTunes(AudioClipType clip)
    {
        var all = sounds.GetValueOrDefault(clip, []);
        if (all.Length < 2) return all;
        var here = Array.FindAll(all, sound => sound.Place == Place);
        return here.Length > 0 ? here : Array.FindAll(all, static sound => sound.Place == "");
    }
}
