namespace model.requests;

/// <summary>Reports that the player has finished and taken the prize.</summary>
public sealed class CompleteEventRequest : BaseEventRequest
{
    public int? score;
    public int? target_score;

    public override string Path => "/complete";
}
