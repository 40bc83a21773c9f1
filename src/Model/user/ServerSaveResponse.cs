namespace model.user;

/// <summary>The game server's answer to a state.</summary>
public sealed class ServerSaveResponse
{
    /// <summary>The states that the account has, as JSON, when they differ from the one that was sent.</summary>
    public List<string> states = [];

    public bool wasConflict;
}
