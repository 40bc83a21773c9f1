using model.config;

namespace model.requests;

/// <summary>Asks for clans that fit, or with a <see cref="BaseClanRequest.clan_id"/> for one.</summary>
public sealed class ClansRequest : BaseClanRequest, IAnsweredBy<List<ClanRequestModel>>
{
    /// <summary>The most clans to get. Null for any number, like the others.</summary>
    public int? limit;

    /// <summary>The completed level that is enough to join.</summary>
    public int? min_level;

    /// <summary>A part of the name.</summary>
    public string? name;

    public int? min_players;
    public int? mode;
    public bool? allow_private;

    /// <summary>Whether to add the members and what only they may see.</summary>
    public bool? full;

    public override string Path => "/get";
}
