using model.config;

namespace model.requests;

/// <summary>Asks for a clan, which only comes if enough of its members have played lately.</summary>
public sealed class ActiveClanRequest : BaseClanRequest, IAnsweredBy<List<ClanRequestModel>>
{
    /// <summary>Minutes that count as lately.</summary>
    public int interval;

    /// <summary>The number of members that is enough.</summary>
    public int min;

    public override string Path => "/is-clan-active";
}
