using model.config;

namespace model.requests;

/// <summary>Searches for clans, or asks for a single one by its <see cref="BaseClanRequest.clan_id"/>.</summary>
public sealed class ClansRequest : BaseClanRequest, IAnsweredBy<List<ClanRequestModel>>
{
    /// <summary>Maximum number of clans. Null for no limit, as for the other numbers.</summary>
    public int? limit;

    /// <summary>The player's completed level. Clans that require a higher one are left out.</summary>
    public int? min_level;

    /// <summary>Part of the clan's name.</summary>
    public string? name;

    public int? min_players;
    public int? mode;
    public bool? allow_private;

    /// <summary>Whether to include the members, and data that only members may see.</summary>
    public bool? full;

    public override string Path => "/get";
}
