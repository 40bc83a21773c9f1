namespace model.user;

/// <summary>Where the player last got a crystal ball as help when the moves ran out.</summary>
public sealed class GameFieldHubData
{
    /// <summary>Completed levels at that time, by the prefix of the series; "main" for the main one.</summary>
    public Dictionary<string, int> LastMultiOnPreLoseLevel = [];
}
