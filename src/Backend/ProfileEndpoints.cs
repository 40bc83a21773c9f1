using backend.clans;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;
using model.requests;
using model.user;

namespace backend;

/// <summary>The players' profiles, and the ranking of players.</summary>
sealed class ProfileEndpoints(Database database, ClanRegister clans)
{
    const int Rows = 100;
    const string Path = "/quillmere/v2";

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To<SaveProfileRequest>(routes, Path, database, Save);
        Answer.To<PlayerLeaderboardRequest>(routes, Path, GetLeaderboard);
    }

    IResult Save(SaveProfileRequest request)
    {
        if (string.IsNullOrEmpty(request.user_id)) return Results.BadRequest();
        // Only members of a clan have one in their profile.
        string clan = clans.FindPlayer(HiddenId.Of(request.user_id))?.Clan ?? "";
        var profile = new PlayerProfile
        {
            user_id = request.user_id, user_name = Manners.ShowName(request.user_name),
            user_avatar = Manners.ShowCode(request.user_avatar), level = Reach.LimitLevels(request.level),
            has_bp = request.has_bp, app_version = Manners.ShowCode(request.app_version),
            current_level_cap_score = Reach.LimitWins(request.current_level_cap_score),
            skill_event_complete_count = Reach.LimitWins(request.skill_event_complete_count),
            clan_id = clan, clan_name = clans.GetName(clan), clan_avatar = clan == "" ? "" : Manners.ShowCode(request.clan_avatar ?? ""),
        };
        database.Change(
            "INSERT OR REPLACE INTO profiles (user, level, profile) VALUES (@0, @1, @2)", profile.user_id, profile.level, RecordJson.Write(profile));
        // The servers run on the player's computer and cannot know the country. The language is a good enough guess.
        return Answer.Record(new ProfileResponse { ccode = request.language == "de" ? "DE" : "GB" });
    }

    IResult GetLeaderboard(PlayerLeaderboardRequest request)
    {
        var players = database.Read(
            "SELECT profile FROM profiles ORDER BY level DESC LIMIT @0", static row => RecordJson.Read<PlayerProfile>(row.GetString(0)), Rows);
        foreach (var player in players.Where(player => player.user_id != request.user_id)) player.user_id = HiddenId.Of(player.user_id!);
        // The real players use the same computer, and so live in the same country.
        return Answer.Data(request, players.Concat(clans.GetBestMembers(request.ccode, Rows))
            .OrderByDescending(static player => player.level).ThenByDescending(static player => player.current_level_cap_score).Take(Rows).ToList());
    }
}
