using model.config;

namespace model.requests;

/// <summary>Asks which members are online.</summary>
public sealed class ClanOnlineRequest : MemberRequest, IAnsweredBy<ClanOnlineModel>
{
    public override string Path => "/get-online";
}
