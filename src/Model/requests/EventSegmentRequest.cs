using Newtonsoft.Json.Linq;

namespace model.requests;

/// <summary>Asks for an event's configuration, if it differs from the usual one for this player.</summary>
public sealed class EventSegmentRequest : SegmentRequest, IAnsweredBy<JToken>
{
    /// <summary>A <see cref="user.ServerType"/>.</summary>
    public int event_type;

    public string event_id = "";

    /// <summary>Null for a player without a clan.</summary>
    public string? clan_id;

    public override string Path => "/get-events-segment";
}
