using model.config;

namespace model.events;

/// <summary>The records of events that have begun, whatever kind of events they are.</summary>
public static class EventRecords
{
    /// <summary>How often in a row a record's configuration may be missing before the record goes.</summary>
    public const int MaxFindAttemptsCount = 50;

    /// <summary>Finds the configurations again after they were read anew. Records without one are kept for a while.</summary>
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
