using content;
using engine;
using model.config;
using model.requests;
using model.user;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace server;

/// <summary>Asks which variant of a live event the player gets.</summary>
public sealed class SegmentationRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 1;
    protected override RequestModuleType ModuleType => RequestModuleType.Segmentation;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Segmentation}/quillmere/segmentation/api/v{SERVER_VERSION}";

    /// <summary>Returns null if the servers have not answered.</summary>
    public async Task<SegmentationResponse?> GetEventSegment(ServerEventType type, string eventId)
    {
        var request = new EventSegmentRequest
        {
            event_type = (int)type.GetServerType(), event_id = eventId, clan_id = SystemController.User.clansData?.ServerName,
        };
        if (await AskForBody(request, "get event segment") is not { } answer) return null;
        var result = new SegmentationResponse(answer.status == 0, Write(answer.data));
        Log.Info($"Segmentation: {result.Config}");
        return result;
    }

    protected override void Complete(Request request)
    {
        base.Complete(request);
        var own = (SegmentRequest)request;
        own.app_version = SystemController.User.version;
        own.soft_version = SoftUpdateController.GetSoftUpdateVersion();
    }

    static string? Write(JToken? data) => data switch
    {
        null or { Type: JTokenType.Null } => null,
        JValue text => text.Value?.ToString(),
        _ => data.ToString(Formatting.None),
    };
}

/// <param name="Status">Whether the server knows the event.</param>
/// <param name="Config">The event's configuration for this player, if it differs from the default.</param>
public sealed record SegmentationResponse(bool Status, string? Config);
