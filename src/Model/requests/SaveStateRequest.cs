namespace model.requests;

/// <summary>Stores a state.</summary>
public sealed class SaveStateRequest : StateRequest
{
    public override string Path => "/save";
}
