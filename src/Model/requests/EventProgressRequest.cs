namespace model.requests;

/// <summary>Reports points that the player has won.</summary>
public sealed class EventProgressRequest : BaseEventRequest
{
    public int progress;

    /// <summary>The same when it is sent again after no answer came. It then counts once.</summary>
    public string? report_id;

    public override string Path => "/profile/set-progress";
}
