using model.config;

namespace model.events;

/// <summary>Helpers for the player's records of all kinds of events.</summary>
public static class EventRecords
{
    /// <summary>Number of consecutive times that a record's configuration may be missing before the record is deleted.</summary>
    public const int MaxFindAttemptsCount = 50;

    /// <summary>Looks up the configurations again after they have been reloaded. Records without one are kept for a while.</summary>
    public static void FindConfigurations<T>(this List<T> active) where T : IActiveEvent
    {
        foreach (var record in active.ToList())
        {
            var isFound = record.Update();
            if (isFound) record.ResetFindAttemptsCount();
            isFound = isFound && record.IsSwitchedOn();
            record.SetFindProtoStatus(isFound);
            if (isFound) continue;
            record.IncrementFindAttemptsCount();
            if (record.GetFindAttemptsCount() <= MaxFindAttemptsCount) continue;
            ModelLog.Warning($"Event proto not found : {record.GetType().Name}");
            active.Remove(record);
        }
    }
}
