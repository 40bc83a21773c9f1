namespace model.user;

/// <summary>Where the player last used the offer of a multiplier before losing.</summary>
public sealed class GameFieldHubData
{
    /// <summary>Completed levels at that time, by the prefix of the series; "main" for the main one.</summary>
    public Dictionary<string, int> LastMultiOnPreLoseLevel = [];
}
