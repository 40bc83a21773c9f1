namespace services.milestones;

/// <summary>Knows through which door players come, and what becomes of them.</summary>
public interface IAttributionService
{
    /// <returns>Where the install came from, in JSON.</returns>
    Task<string> Start(string userId);

    /// <param name="data">What there is to say about it, in JSON; null for nothing.</param>
    /// <param name="id">Counts the events of this installation.</param>
    Task SendEvent(string eventType, string? data, int id);
}
