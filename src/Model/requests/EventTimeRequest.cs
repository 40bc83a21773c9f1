namespace model.requests;

/// <summary>Moves the clock of the events for one tester.</summary>
public sealed class EventTimeRequest : BaseEventRequest
{
    public override string Path => "/profile/set-time-offset";
}
