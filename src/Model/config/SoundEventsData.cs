namespace model.config;

/// <summary>Which recording each clip plays.</summary>
public sealed class SoundEventsData
{
    public const string AssetName = "Sound Events Data";

    public List<SoundEventData> Sounds { get; init; } = [];
}

public readonly record struct SoundEventData(AudioClipType ClipType, SoundEventKeys Keys);

/// <param name="BankKey">The bank that holds the recording, shared with others of its kind.</param>
/// <param name="EventKey">The recording's name in it.</param>
public readonly record struct SoundEventKeys(string BankKey, string EventKey);
