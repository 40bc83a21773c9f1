using model.user;

namespace model.requests;

/// <summary>Asks for the players with the most progress.</summary>
public sealed class PlayerLeaderboardRequest : ProfileRequest, IAnsweredBy<List<PlayerProfile>>
{
    /// <summary>Null for the whole world.</summary>
    public string? ccode;

    public override string Path => "/get-leaderboard";
}
