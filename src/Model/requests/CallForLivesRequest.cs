namespace model.requests;

/// <summary>Asks the other members for lives.</summary>
public sealed class CallForLivesRequest : MemberRequest, IAnsweredBy<string>
{
    public override string Path => "/request-lives";
}
