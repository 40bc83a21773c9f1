using model.config;

namespace model.requests;

/// <summary>Asks for the best clans.</summary>
public sealed class ClanLeaderboardRequest : BaseClanRequest, IAnsweredBy<List<ClanRequestModel>>
{
    /// <summary>0 for the whole world, 1 for the player's country.</summary>
    public int type;

    public override string Path => "/get-leaderboard";
}
