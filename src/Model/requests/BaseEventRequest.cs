namespace model.requests;

/// <summary>A request to the events server, which also runs the competition after the last level.</summary>
public abstract class BaseEventRequest : Request
{
    public string? user_id;
    public int? level;
    public int? app_version;

    /// <summary>The same version, under the name that the competition after the last level uses.</summary>
    public int? appversion;

    public string? ccode;

    /// <summary>The highest completed level, if the server should choose opponents by it.</summary>
    public int? user_segment;

    public string? event_id;

    /// <summary>The player's session, which <see cref="StartEventRequest"/> has started.</summary>
    public string? session_id;

    public string? clan_id;
}
