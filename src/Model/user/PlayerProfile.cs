/*
 * Carries a profile as plain fields without logic; every text in it may be null, so code that
 * shows one must handle that.
 */
namespace model.user;

/// <summary>A player's public profile.</summary>
public sealed class PlayerProfile
{
    public string? user_id;
    public string? user_avatar;
    public string? user_name;
    public int current_level_cap_score;
    public int level;
    public bool has_bp;
    public int skill_event_complete_count;
    public string? clan_name;
    public string? clan_avatar;
    public string? clan_id;
    public string? app_version;
}
