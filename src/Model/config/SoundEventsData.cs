namespace model.config;

/// <summary>The recordings for each clip.</summary>
public sealed class SoundEventsData
{
    public const string AssetName = "Sound Events Data";

    public List<SoundEventData> Sounds { get; init; } = [];
}

/// <summary>A recording for a clip. Several recordings of one clip are played in turn.</summary>
/// <param name="Place">The place of the game to which it belongs. Everywhere else, recordings without a place are played.</param>
public readonly record struct SoundEventData(AudioClipType ClipType, SoundEventKeys Keys, string Place = "");

/// <param name="BankKey">The bank that holds the recording, shared with others of its kind.</param>
/// <param name="EventKey">The recording's name in it.</param>
public readonly record struct SoundEventKeys(string BankKey, string EventKey);
