namespace model.user;

/// <summary>A player's row in a server event, in the server's format.</summary>
public sealed class EventPlayerModel
{
    public string? user_name;

    /// <summary>Whether it is the row of the requesting player.</summary>
    public bool god;

    public int score;
    public string? avatar;
    public bool rewarded;
    public string? session_id;
    public bool has_bp;
    public string? user_id;

    /// <summary>Bit n is set once the reward of stage n has been given.</summary>
    public int achieved_reward;

    public int additional_param;
    public int bot_complexity;

    /// <summary>Milliseconds.</summary>
    public int session_duration;

    /// <summary>Server time in seconds.</summary>
    public long start_time;
    public long end_time;

    public int skill_level;
    public int index;
    public string? group_id;
}
