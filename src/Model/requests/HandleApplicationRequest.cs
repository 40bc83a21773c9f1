namespace model.requests;

/// <summary>Lets in a player who has asked to join, or turns them away.</summary>
public sealed class HandleApplicationRequest : ManagerRequest, IAnsweredBy<string>
{
    /// <summary>1 to let them in, 0 to turn them away.</summary>
    public int resolution;

    public override string Path => "/handle-request";
}
