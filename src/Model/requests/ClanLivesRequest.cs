using model.config;

namespace model.requests;

/// <summary>Asks for all members, with the lives that wait for them and those who answered their last call.</summary>
public sealed class ClanLivesRequest : MemberRequest, IAnsweredBy<List<ClanLiveRequestModel>>
{
    public override string Path => "/get-live-requests";
}
