using model.user;

namespace model.requests;

/// <summary>Asks for the leaderboard of the player's session.</summary>
public sealed class EventLeaderboardRequest : BaseEventRequest, IAnsweredBy<EventPlayerModel[]>
{
    /// <summary>Whether to compare clans instead of players.</summary>
    [Parameter(Name = "inter-clan")]
    public bool? interClan;

    /// <summary>The player's next step, in events with steps.</summary>
    public int? stage;

    public override string Path => "/get-leaderboard";
}
