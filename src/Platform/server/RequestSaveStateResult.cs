namespace server;

/// <summary>The result of sending a state to the game server.</summary>
public sealed class RequestSaveStateResult
{
    /// <summary>Whether the servers could be reached before the request.</summary>
    public bool HasInternet;

    public SaveStateEnum SaveStateResult = SaveStateEnum.Error;

    /// <summary>The account's states on the server, as JSON.</summary>
    public List<string> States = [];

    /// <summary>Whether they differ from the sent one.</summary>
    public bool WasConflict;
}

public enum SaveStateEnum
{
    Done = 0,

    /// <summary>The player must choose between states.</summary>
    Conflict = 1,

    Error = 2,

    /// <summary>The player has continued elsewhere, so the game restarts with that state.</summary>
    NeedRestart = 3,
}
