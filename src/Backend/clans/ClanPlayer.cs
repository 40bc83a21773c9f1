using Microsoft.Data.Sqlite;
using model.config;

namespace backend.clans;

/// <summary>A player on the clans' server.</summary>
/// <param name="Id">The public id.</param>
/// <param name="Seen">Unix seconds, like all times.</param>
/// <param name="Zeal">Levels per day of a simulated player; 0 for a real one.</param>
/// <param name="Clan">Empty for none.</param>
/// <param name="Asked">Time of the last request for lives.</param>
sealed record ClanPlayer(
    string Id, string Name, string Icon, UserFrame Frame, int Skill, int Levels, int Crowns, string Country, string Version, long Seen, int Zeal,
    string Clan, ClanPlayerRole Role, long Entered, int Helps, long Asked)
{
    public const string Columns = "id, name, icon, frame, skill, levels, crowns, country, version, seen, zeal, clan, role, entered, helps, asked";

    /// <summary>Seconds after a sign of life for which a player counts as online. Longer than the interval at which games send one.</summary>
    const long Presence = 200;

    /// <summary>Simulated players come and go every half hour.</summary>
    const long Sitting = 30 * 60;

    public bool IsPerson => Zeal == 0;
    public bool Leads => Role == ClanPlayerRole.Leader;

    /// <summary>Whether the player can accept and remove members.</summary>
    public bool Manages => Role != ClanPlayerRole.Default;

    public static ClanPlayer Read(SqliteDataReader row) => new(
        row.GetString(0), row.GetString(1), row.GetString(2), (UserFrame)row.GetInt32(3), row.GetInt32(4), row.GetInt32(5), row.GetInt32(6), row.GetString(7),
        row.GetString(8), row.GetInt64(9), row.GetInt32(10), row.GetString(11), (ClanPlayerRole)row.GetInt32(12),
        row.GetInt64(13), row.GetInt32(14), row.GetInt64(15));

    public bool IsThere(long now) => IsPerson ? now - Seen < Presence : new Opponent(Id, (int)(now / Sitting)).Skill < 0.15 + Zeal * 0.03;

    /// <summary>Simulated players play every day.</summary>
    public bool HasPlayedSince(long time) => !IsPerson || Seen > time;

    /// <summary>Whether the player has asked for lives, and cannot ask again yet.</summary>
    public bool IsCalling(long now, ClansModel rules) => Asked > 0 && now - Asked < rules.RequestCountdown * 60;

    /// <param name="id">The id by which the asking player knows them.</param>
    public ClanPlayerModel Describe(string id, long now) => new()
    {
        Id = id, Name = Name, Icon = Icon, UserFrame = Frame, SkillLevel = Skill, Levels = Levels, Crowns = Crowns, Ccode = Country, app_version = Version,
        ClanId = Clan, PlayerRole = Role, EnterDate = Entered, Helps = Helps, Online = IsThere(now),
    };
}
