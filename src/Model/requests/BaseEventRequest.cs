namespace model.requests;

/// <summary>A request to the server of the events, which also runs the competition beyond the last level.</summary>
public abstract class BaseEventRequest : Request
{
    public string? user_id;
    public int? level;
    public int? app_version;

    /// <summary>The same, as the competition beyond the last level calls it.</summary>
    public int? appversion;

    public string? ccode;

    /// <summary>The highest completed level, if opponents are to be chosen by it.</summary>
    public int? user_segment;

    public string? event_id;

    /// <summary>The player's own session, which began with <see cref="StartEventRequest"/>.</summary>
    public string? session_id;

    public string? clan_id;
}
