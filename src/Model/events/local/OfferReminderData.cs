namespace model.events.local;

/// <summary>When windows of offers last opened automatically, in server seconds.</summary>
public sealed class OfferReminderData
{
    public long lastReminderTime;

    /// <summary>By the number of the group of offers.</summary>
    public Dictionary<int, long> lastReminderTimeByPriority = [];
}
