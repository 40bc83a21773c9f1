namespace model.requests;

/// <summary>Sends a member away.</summary>
public sealed class KickRequest : ManagerRequest, IAnsweredBy<string>
{
    public override string Path => "/kick";
}
