namespace model.user;

/// <summary>The game server's answer to a sent state.</summary>
public sealed class ServerSaveResponse
{
    /// <summary>The account's states as JSON, if they differ from the sent one.</summary>
    public List<string> states = [];

    public bool wasConflict;
}
