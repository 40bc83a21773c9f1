using model.user;

namespace model.requests;

/// <summary>Asks for the rows of those who play together.</summary>
public sealed class EventLeaderboardRequest : BaseEventRequest, IAnsweredBy<EventPlayerModel[]>
{
    /// <summary>Whether to compare clans instead of players.</summary>
    [Parameter(Name = "inter-clan")]
    public bool? interClan;

    /// <summary>The step that the player is about to take in an event that has steps.</summary>
    public int? stage;

    public override string Path => "/get-leaderboard";
}
