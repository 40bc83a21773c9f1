using model.user;

namespace model.requests;

/// <summary>Asks for the events that run now, or for one of them.</summary>
public sealed class EventsRequest : BaseEventRequest, IAnsweredBy<EventRequest[]>
{
    public override string Path => "/get";
}
