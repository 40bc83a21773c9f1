/*
 * Adds only the path to the parameters that state requests share.
 */
namespace model.requests;

/// <summary>Unlinks an account.</summary>
public sealed class RemoveStateRequest : StateRequest
{
    public override string Path => "/remove";
}
