namespace clans;

/// <summary>A change of the player's membership, found by asking the server.</summary>
public enum ClanCheckResult
{
    Ok = 0,
    Added = 1,
    Kicked = 2,
}
