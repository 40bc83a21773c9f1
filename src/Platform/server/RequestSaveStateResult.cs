namespace server;

/// <summary>What became of a state that was sent to the game server.</summary>
public sealed class RequestSaveStateResult
{
    /// <summary>The servers could be reached before.</summary>
    public bool HasInternet;

    public SaveStateEnum SaveStateResult = SaveStateEnum.Error;

    /// <summary>The states that the account has there, as JSON.</summary>
    public List<string> States = [];

    /// <summary>They differ from the one that was sent.</summary>
    public bool WasConflict;
}

public enum SaveStateEnum
{
    Done = 0,

    /// <summary>The player has to choose between states.</summary>
    Conflict = 1,

    Error = 2,

    /// <summary>The player went on elsewhere: the game goes on from there.</summary>
    NeedRestart = 3,
}
