using model.config;

namespace model.requests;

/// <summary>Asks about any player, by an id that the player who asks knows.</summary>
public sealed class ClanUserRequest : BaseClanRequest, IAnsweredBy<ClanPlayerModel>
{
    public override string Path => "/get-user";
}
