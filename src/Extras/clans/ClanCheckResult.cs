namespace clans;

/// <summary>What has become of the player's membership meanwhile.</summary>
public enum ClanCheckResult
{
    Ok = 0,
    Added = 1,
    Kicked = 2,
}
