namespace model.user;

/// <summary>The states that testers keep on the game server.</summary>
public sealed class StateResponseModel
{
    public List<StateModel> states = [];
}

public sealed class StateModel
{
    public string id = "";
    public string name = "";

    /// <summary>JSON.</summary>
    public string state = "";
}
