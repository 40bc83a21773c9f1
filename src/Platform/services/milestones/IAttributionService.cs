namespace services.milestones;

/// <summary>A service that knows how players found the game.</summary>
public interface IAttributionService
{
    /// <returns>The source of the installation as JSON.</returns>
    Task<string> Start(string userId);

    /// <param name="data">Additional data as JSON; null for none.</param>
    /// <param name="id">Number of the event within this installation.</param>
    Task SendEvent(string eventType, string? data, int id);
}
