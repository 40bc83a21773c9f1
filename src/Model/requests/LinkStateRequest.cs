namespace model.requests;

/// <summary>Stores a state for an account, when the player signs in and at every start.</summary>
public sealed class LinkStateRequest : StateRequest
{
    /// <summary>Whether the player has just signed in.</summary>
    public bool? signs_in;

    public override string Path => "/auth";
}
