/*
 * Names the state by an id that must not be missing or empty.
 */
namespace model.requests;

/// <summary>Deletes a state.</summary>
public sealed class RemoveTestStateRequest : TestStateRequest, IAnsweredBy<string>
{
    public required string id;

    public override string Path => "/remove-dev";
}
