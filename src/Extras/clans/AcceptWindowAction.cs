namespace clans;

/// <summary>Actions that the player has to confirm.</summary>
public enum AcceptWindowAction
{
    leave = 0,
    kick = 1,

    /// <summary>Promotes a member to deputy.</summary>
    make_vice = 2,
    make_leader = 3,

    /// <summary>Makes a deputy an ordinary member.</summary>
    downgrade = 4,
}
