namespace model.requests;

/// <summary>Asks the leader of a private clan to let the player in.</summary>
public sealed class JoinClanRequest : LookRequest, IAnsweredBy<string>
{
    public int user_levels;

    /// <summary>The clan. Testers use <see cref="BaseClanRequest.clan_id"/>.</summary>
    public string? clanId;

    /// <summary>The player who asks. Testers use <see cref="BaseClanRequest.user_id"/>.</summary>
    public string? userId;

    public override string Path => "/send-request";
    public override string? Asker => userId ?? user_id;
}
