namespace clans;

/// <summary>What the player is asked to confirm.</summary>
public enum AcceptWindowAction
{
    leave = 0,
    kick = 1,

    /// <summary>A member becomes deputy.</summary>
    make_vice = 2,
    make_leader = 3,

    /// <summary>A deputy becomes a member like any other.</summary>
    downgrade = 4,
}
