namespace model.requests;

/// <summary>A request to the clan server.</summary>
public abstract class BaseClanRequest : Request
{
    /// <summary>The player's country. Null where it does not matter.</summary>
    public string? ccode;

    public int current_level_cap_score;
    public int level;
    public string app_version = "";

    /// <summary>The player's own id, which other players do not know.</summary>
    public string? user_id;

    public string? clan_id;

    /// <summary>Stays the same if a report is sent again after a lost answer, so that it only counts once.</summary>
    public string? report_id;

    /// <summary>Id of the player who sends the request, whichever parameter contains it.</summary>
    public virtual string? Asker => user_id;
}
