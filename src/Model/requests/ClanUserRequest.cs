using model.config;

namespace model.requests;

/// <summary>Asks about a player, by their public id or by the asking player's own one.</summary>
public sealed class ClanUserRequest : BaseClanRequest, IAnsweredBy<ClanPlayerModel>
{
    public override string Path => "/get-user";
}
