using content;
using engine;
using model.config;
using model.user;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace server;

/// <summary>Which variant of a live event the player gets.</summary>
public sealed class SegmentationRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 1;
    protected override RequestModuleType ModuleType => RequestModuleType.Segmentation;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Segmentation}/quillmere/segmentation/api/v{SERVER_VERSION}";

    /// <summary>Null when the servers cannot be reached.</summary>
    public async Task<SegmentationResponse?> GetEventSegment(ServerEventType type, string eventId)
    {
        if (!_requestController.CheckInternet()) return null;
        Log.Info("get event segment");
        var parameters = new OrderedDictionary<string, object?>
        {
            ["app_version"] = SystemController.User.version, ["soft_version"] = SoftUpdateController.GetSoftUpdateVersion(),
        };
        if (_requestController.Dev) parameters.Add("dev", "true");
        parameters.Add("event_type", (int)type.GetServerType());
        parameters.Add("event_id", eventId);
        if (SystemController.User.clansData is { } clan) parameters.Add("clan_id", clan.ServerName);
        var answer = await AskForBody<JToken>("/get-events-segment", parameters);
        var result = new SegmentationResponse(answer is { status: 0 }, Write(answer?.data));
        Log.Info($"Segmentation: {result.Config}");
        return result;
    }

    static string? Write(JToken? data) => data switch
    {
        null or { Type: JTokenType.Null } => null,
        JValue text => text.Value?.ToString(),
        _ => data.ToString(Formatting.None),
    };
}

/// <param name="Status">The server knows the event.</param>
/// <param name="Config">The event's configuration for this player, if it differs from the usual one.</param>
public sealed record SegmentationResponse(bool Status, string? Config);
