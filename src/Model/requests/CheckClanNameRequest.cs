namespace model.requests;

/// <summary>Asks whether a clan may have this name or description.</summary>
public sealed class CheckClanNameRequest : BaseClanRequest, IAnsweredBy<string>
{
    [Parameter(Longest = 1000)]
    public string name = "";

    /// <summary>0 for a new clan, 1 for the one with the id in the request, which can keep its name in another spelling.</summary>
    public int mode;

    public override string Path => "/check-name";
}
