namespace model.requests;

/// <summary>Starts the player's session again, from nothing.</summary>
public sealed class ResetEventRequest : BaseEventRequest
{
    public override string Path => "/reset";
}
