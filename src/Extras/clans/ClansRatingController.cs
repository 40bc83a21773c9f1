/*
 * Builds the four boards from two loaders, one for clans and one for players, each with a global
 * and a country variant. A loader converts the server's entries to rows, makes sure that the
 * player's own row is present where it belongs, and marks it with God. Rank then calculates
 * positions, sorts, and trims the row that the own entry may have added. Nothing is cached here,
 * so each call asks the server again.
 */
using core;
using leaderboards;
using model.config;
using model.user;
using server;

namespace clans;

/// <summary>The best clans and players, of the world and of the player's country. Boards are null if the servers cannot be reached.</summary>
public sealed class ClansRatingController : BaseController
{
    /// <summary>Number of rows, without the player's own if it is below them.</summary>
    const int Rows = 100;

    static UserData User => SystemController.User;

    public Task<List<LeaderboardPlayer>?> GetGlobalClans() => GetClans(global: true);
    public Task<List<LeaderboardPlayer>?> GetCountryClans() => GetClans(global: false);
    public Task<List<LeaderboardPlayer>?> GetGlobalPlayers() => GetPlayers(global: true);
    public Task<List<LeaderboardPlayer>?> GetCountryPlayers() => GetPlayers(global: false);

    /// <summary>
    /// The shared row type has no fields for clans, so some are reused: SkillLevel holds the number
    /// of members, AdditionalParam3 the maximum as text, and AdditionalParam the country code.
    /// </summary>
    async Task<List<LeaderboardPlayer>?> GetClans(bool global)
    {
        if (await ServerController.RequestController.ClansRequestController.GetLeaderboard(global) is not { } clans) return null;
        List<LeaderboardPlayer> rows =
        [
            .. clans.Select(static clan => new LeaderboardPlayer
            {
                PlayerName = clan.Name, UserID = clan.Id, Score = clan.ClanLevel, PlayerIcon = clan.Emblem, AdditionalParam = clan.CCode,
                SkillLevel = clan.PlayersCount, AdditionalParam3 = $"{clan.MaxPlayers}",
            }),
        ];
        LeaderboardPlayer? own = null;
        // The country board includes the player's clan only if the clan's country equals the one
        // in the player's profile. Otherwise own stays null, and Rank treats all rows alike.
        if (User.clansData is { } data && (global || data.CCode == User.userProfile.CountryCode))
        {
            // A clan that the server already listed keeps its row, so it cannot appear twice. Only
            // a missing one is added from local data.
            own = rows.Find(row => row.UserID == data.ServerName);
            if (own == null)
                rows.Add(own = new LeaderboardPlayer
                {
                    PlayerName = data.Name, UserID = data.ServerName, Score = data.TotalLevel, PlayerIcon = data.ClanEmblem, AdditionalParam = data.CCode,
                    SkillLevel = data.PlayersCount, AdditionalParam3 = $"{data.MaxPlayers}",
                });
            own.God = true;
        }
        return Rank(rows, own);
    }

    async Task<List<LeaderboardPlayer>?> GetPlayers(bool global)
    {
        if (await ServerController.RequestController.ProfileRequestController.GetLeaderboard(global) is not { } players) return null;
        // The server's row for the player is left out because a local one is added below. With
        // both, the player would be listed twice.
        List<LeaderboardPlayer> rows =
        [
            .. players.Where(static player => player.user_id != User.statisticData.userId).Select(static player => new LeaderboardPlayer
            {
                PlayerName = player.user_name, UserID = player.user_id, Score = player.level, PlayerIcon = player.user_avatar,
                SkillLevel = player.skill_event_complete_count, HasBp = player.has_bp, Crowns = player.current_level_cap_score,
                AdditionalParam = player.clan_name, AdditionalParam2 = player.clan_avatar, AdditionalParam3 = player.clan_id,
            }),
        ];
        var profile = User.userProfile;
        // The player's local data is more recent than the server's.
        var own = new LeaderboardPlayer
        {
            God = true, PlayerName = OwnName.Of(profile), UserID = User.statisticData.userId, Score = SystemModel.GetUserLevel(User),
            PlayerIcon = profile.userImage, SkillLevel = User.newEvents.SkillLevel, HasBp = profile.HasUserFrame(UserFrameReason.BattlePass),
            Crowns = profile.CurrentLevelCapScore, AdditionalParam = User.clansData?.Name, AdditionalParam2 = User.clansData?.ClanEmblem,
            AdditionalParam3 = User.clansData?.ServerName,
        };
        rows.Add(own);
        // Runs after the own row is added, so that it gets its border by the same rule as the
        // others.
        rows.ForEach(SetBorder);
        return Rank(rows, own);
    }

    /// <param name="own">The row of the player or their clan, which stays even if it is below all others. Null if the board does not include it.</param>
    static List<LeaderboardPlayer> Rank(List<LeaderboardPlayer> rows, LeaderboardPlayer? own)
    {
        // Positions are calculated before the trim, while the list still holds all rows.
        rows.CalcPositions();
        rows.SortForUser(own);
        // With 100 rows from the server plus the own one there are 101. If the own row is last,
        // all 101 stay; otherwise the last is dropped, leaving 100. At most one row is removed,
        // which matches the single row that a loader can add.
        if (rows.Count > Rows && rows[^1] != own) rows.RemoveAt(rows.Count - 1);
        return rows;
    }

    /// <summary>
    /// The pass takes precedence: with it, a SkillLevel above 0 gives GoldenSkillEvent and 0 gives
    /// Golden. Without it, a SkillLevel above 0 gives SkillEvent, and 0 leaves the frame as it was.
    /// </summary>
    static void SetBorder(LeaderboardPlayer player)
    {
        if (player.HasBp) player.UserFrame = player.SkillLevel > 0 ? UserFrame.GoldenSkillEvent : UserFrame.Golden;
        else if (player.SkillLevel > 0) player.UserFrame = UserFrame.SkillEvent;
    }
}
