using model.config;

namespace model.requests;

/// <summary>Asks for a clan. The answer is empty unless enough of its members have played recently.</summary>
public sealed class ActiveClanRequest : BaseClanRequest, IAnsweredBy<List<ClanRequestModel>>
{
    /// <summary>Number of minutes that count as recent.</summary>
    public int interval;

    /// <summary>Minimum number of members who have played recently.</summary>
    public int min;

    public override string Path => "/is-clan-active";
}
