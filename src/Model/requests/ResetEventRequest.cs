namespace model.requests;

/// <summary>Restarts the player's session with a score of 0.</summary>
public sealed class ResetEventRequest : BaseEventRequest
{
    public override string Path => "/reset";
}
