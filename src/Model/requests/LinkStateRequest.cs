namespace model.requests;

/// <summary>Stores a state for an account that has just been linked.</summary>
public sealed class LinkStateRequest : StateRequest
{
    public override string Path => "/auth";
}
