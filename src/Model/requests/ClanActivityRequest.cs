namespace model.requests;

/// <summary>Reports that a member has won a level.</summary>
public sealed class ClanActivityRequest : BaseClanRequest, IAnsweredBy<string>
{
    public override string Path => "/update-active";
}
