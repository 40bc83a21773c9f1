namespace model.requests;

/// <summary>A request to the server of the clans.</summary>
public abstract class BaseClanRequest : Request
{
    /// <summary>The player's country. Null where it does not matter.</summary>
    public string? ccode;

    public int current_level_cap_score;
    public int level;
    public string app_version = "";

    /// <summary>The player who asks. No one else knows this id.</summary>
    public string? user_id;

    public string? clan_id;

    /// <summary>The same when a report is sent again after no answer came. It then counts once.</summary>
    public string? report_id;

    /// <summary>The id of the player who asks, whichever parameter has it.</summary>
    public virtual string? Asker => user_id;
}
