namespace model.requests;

/// <summary>Asks the leader of a private clan for admission.</summary>
public sealed class JoinClanRequest : LookRequest, IAnsweredBy<string>
{
    public int user_levels;

    /// <summary>The clan. Testers use <see cref="BaseClanRequest.clan_id"/>.</summary>
    public string? clanId;

    /// <summary>The player's own id. Testers use <see cref="BaseClanRequest.user_id"/>.</summary>
    public string? userId;

    public override string Path => "/send-request";
    public override string? Asker => userId ?? user_id;
}
