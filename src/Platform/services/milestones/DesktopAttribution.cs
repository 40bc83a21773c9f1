using core;

namespace services.milestones;

/// <summary>Replaces the attribution service on a desktop, where players come on their own.</summary>
public sealed class DesktopAttribution : IAttributionService
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("attribution_logger");

    public Task<string> Start(string userId) => Task.FromResult("""{ "af_status": "Organic" }""");

    public Task SendEvent(string eventType, string? data, int id)
    {
        _logger.LogTrace($"{id} {eventType} {data}");
        return Task.CompletedTask;
    }
}
