namespace model.requests;

/// <summary>Accepts or rejects a player who has asked to join.</summary>
public sealed class HandleApplicationRequest : ManagerRequest, IAnsweredBy<string>
{
    /// <summary>1 to accept, 0 to reject.</summary>
    public int resolution;

    public override string Path => "/handle-request";
}
