using model.user;

namespace model.requests;

/// <summary>A request about the player's state, which the game server keeps for the linked accounts. It is sent as a multipart form.</summary>
public abstract class StateRequest : Request, IAnsweredBy<ServerSaveResponse>
{
    public string device_id = "";
    public int appversion;

    /// <summary>The linked account; empty for a player who has none.</summary>
    public string auth_id = "";

    /// <summary>Whether the state is scrambled with the device's id.</summary>
    public bool? encrypted;

    /// <summary>Empty if the game has lost it.</summary>
    [Parameter(Longest = int.MaxValue)]
    public string state = "";

    /// <summary>Whether to replace whatever the server has.</summary>
    public bool? force;
}
