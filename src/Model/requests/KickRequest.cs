namespace model.requests;

/// <summary>Removes a member from the clan.</summary>
public sealed class KickRequest : ManagerRequest, IAnsweredBy<string>
{
    public override string Path => "/kick";
}
