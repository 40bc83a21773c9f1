using Microsoft.Data.Sqlite;
using model.config;

namespace backend.clans;

/// <summary>A player as the clans' server knows him.</summary>
/// <param name="Id">The one that others know him by.</param>
/// <param name="Seen">Unix seconds, like all times.</param>
/// <param name="Zeal">Levels that he wins in a day, if the servers have made him up; 0 for a person.</param>
/// <param name="Clan">Empty for none.</param>
/// <param name="Asked">When he last called for lives.</param>
sealed record ClanPlayer(
    string Id, string Name, string Icon, UserFrame Frame, int Skill, int Levels, int Crowns, string Country, string Version, long Seen, int Zeal,
    string Clan, ClanPlayerRole Role, long Entered, int Helps, long Asked)
{
    public const string Columns = "id, name, icon, frame, skill, levels, crowns, country, version, seen, zeal, clan, role, entered, helps, asked";

    /// <summary>Longer than a game waits before it says again that its player is there.</summary>
    const long Presence = 200;

    /// <summary>The made-up come and go by the half hour.</summary>
    const long Sitting = 30 * 60;

    public bool IsPerson => Zeal == 0;
    public bool Leads => Role == ClanPlayerRole.Leader;

    /// <summary>Lets others in, and sends them away.</summary>
    public bool Manages => Role != ClanPlayerRole.Default;

    public static ClanPlayer Read(SqliteDataReader row) => new(
        row.GetString(0), row.GetString(1), row.GetString(2), (UserFrame)row.GetInt32(3), row.GetInt32(4), row.GetInt32(5), row.GetInt32(6), row.GetString(7),
        row.GetString(8), row.GetInt64(9), row.GetInt32(10), row.GetString(11), (ClanPlayerRole)row.GetInt32(12),
        row.GetInt64(13), row.GetInt32(14), row.GetInt64(15));

    public bool IsThere(long now) => IsPerson ? now - Seen < Presence : new Opponent(Id, (int)(now / Sitting)).Skill < 0.15 + Zeal * 0.03;

    /// <summary>The made-up play every day.</summary>
    public bool HasPlayedSince(long time) => !IsPerson || Seen > time;

    /// <summary>He has called for lives, and may not yet call again.</summary>
    public bool IsCalling(long now, ClansModel rules) => Asked > 0 && now - Asked < rules.RequestCountdown * 60;

    /// <param name="id">As whoever asks knows him.</param>
    public ClanPlayerModel Describe(string id, long now) => new()
    {
        Id = id, Name = Name, Icon = Icon, UserFrame = Frame, SkillLevel = Skill, Levels = Levels, Crowns = Crowns, Ccode = Country, app_version = Version,
        ClanId = Clan, PlayerRole = Role, EnterDate = Entered, Helps = Helps, Online = IsThere(now),
    };
}
