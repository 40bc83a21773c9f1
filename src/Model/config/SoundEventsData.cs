namespace model.config;

/// <summary>Which recording each clip plays.</summary>
public sealed class SoundEventsData
{
    public const string AssetName = "Sound Events Data";

    public List<SoundEventData> Sounds { get; init; } = [];
}

/// <summary>A recording for a clip. Several for the same one take turns.</summary>
/// <param name="Place">Where in the game it is at home; everywhere else those without a place are heard.</param>
public readonly record struct SoundEventData(AudioClipType ClipType, SoundEventKeys Keys, string Place = "");

/// <param name="BankKey">The bank that holds the recording, shared with others of its kind.</param>
/// <param name="EventKey">The recording's name in it.</param>
public readonly record struct SoundEventKeys(string BankKey, string EventKey);
