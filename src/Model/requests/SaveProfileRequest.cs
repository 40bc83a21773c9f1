namespace model.requests;

/// <summary>Publishes the player's profile.</summary>
public sealed class SaveProfileRequest : ProfileRequest, IAnsweredBy<ProfileResponse>
{
    /// <summary>The code of the language in which the game is played.</summary>
    public string language = "";

    /// <summary>Unix seconds.</summary>
    public long install_date;

    public string user_avatar = "";
    public string user_name = "";
    public int money;
    public int location_completed;
    public int cards;
    public int collections;
    public int first_attempt_levels;
    public int max_first_attempt_levels;
    public int current_first_attempt_levels;
    public int total_level_cap_score;
    public int max_session_level_cap_score;
    public int current_level_cap_score;
    public int level_cap_win_count;
    public int ruler_complete_count;
    public int skill_event_complete_count;
    public bool has_bp;
    public int level;

    /// <summary>Null for a player without a clan, like everything else about clans.</summary>
    public string? clan_id;

    public string? clan_name;
    public string? clan_avatar;
    public int? clan_lives_send;
    public int? clan_lives_respond;

    /// <summary>Wins by the name of an event, such as "Race_win_count" and "Race_win_streak_count".</summary>
    public Dictionary<string, int> wins = [];

    public override string Path => "/save-profile";
}

/// <summary>The answer to a profile, which has no envelope.</summary>
public sealed class ProfileResponse
{
    /// <summary>The player's country, as the server sees it.</summary>
    public string? ccode;
}
