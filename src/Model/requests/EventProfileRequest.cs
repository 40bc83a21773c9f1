using model.user;

namespace model.requests;

/// <summary>Asks for the player's own row.</summary>
public sealed class EventProfileRequest : BaseEventRequest, IAnsweredBy<EventPlayerModel>
{
    public override string Path => "/profile/get";
}
