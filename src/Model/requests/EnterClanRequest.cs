/*
 * Adds the player's levels to the inherited look; the answer is a list of clans.
 */
using model.config;

namespace model.requests;

/// <summary>Joins a public clan.</summary>
public sealed class EnterClanRequest : LookRequest, IAnsweredBy<List<ClanRequestModel>>
{
    public int user_levels;

    public override string Path => "/enter";
}
