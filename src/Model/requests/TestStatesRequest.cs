using model.user;

namespace model.requests;

/// <summary>Asks for the text of one state, or for the list of all.</summary>
public sealed class TestStatesRequest : TestStateRequest, IAnsweredBy<StateResponseModel>
{
    /// <summary>Null for all.</summary>
    public string? id;

    public override string Path => "/get-dev";
}
