/*
 * Carries a named state whose text is exempt from the usual limit of 200 characters.
 */
namespace model.requests;

/// <summary>Stores a state.</summary>
public sealed class SaveTestStateRequest : TestStateRequest, IAnsweredBy<string>
{
    public string name = "";

    [Parameter(Longest = int.MaxValue)]
    public string state = "";

    public override string Path => "/save-dev";
}
