namespace model.requests;

/// <summary>Reports points that the player has won.</summary>
public sealed class EventProgressRequest : BaseEventRequest
{
    public int progress;

    /// <summary>Stays the same if it is sent again after a lost answer, so that it only counts once.</summary>
    public string? report_id;

    public override string Path => "/profile/set-progress";
}
