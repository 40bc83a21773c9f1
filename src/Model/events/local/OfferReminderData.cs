namespace model.events.local;

/// <summary>When offers last opened their windows by themselves, in seconds of the server's time.</summary>
public sealed class OfferReminderData
{
    public long lastReminderTime;

    /// <summary>By the number of the offers' group.</summary>
    public Dictionary<int, long> lastReminderTimeByPriority = [];
}
