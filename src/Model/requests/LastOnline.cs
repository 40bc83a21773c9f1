namespace model.requests;

/// <summary>The question of play-test builds to the statistics server: when did the player's last event arrive?</summary>
public static class LastOnline
{
    public const string Path = "/test/get_last_online";

    /// <summary>The answer if no event has arrived.</summary>
    public const string NoRecord = "null";

    /// <summary>The time zone of the answer.</summary>
    public static readonly TimeSpan Zone = TimeSpan.FromHours(-7);
}
