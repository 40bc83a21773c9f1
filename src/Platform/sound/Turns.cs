using engine.audio;
using model.config;

namespace sound;

/// <summary>
/// Decides which recording of a clip is heard next. Tunes of the player's place take turns, and each begins with another of its parts
/// every time: whoever plays level after level does not hear the same first bars again and again.
/// </summary>
sealed class Turns(IReadOnlyDictionary<AudioClipType, SoundEventData[]> sounds)
{
    readonly Dictionary<(AudioClipType Clip, string Place), int> _heard = [];

    /// <summary>Where in the game the player is.</summary>
    public string Place { get; set; } = "";

    /// <summary>None for a clip that has no recording.</summary>
    public SoundEventKeys? GetNext(AudioClipType clip) => GetTunes(clip) is { Length: > 0 } tunes ? tunes[GetHeard(clip) % tunes.Length].Keys : null;

    /// <summary>Answers the second from which it is to be heard this time.</summary>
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
