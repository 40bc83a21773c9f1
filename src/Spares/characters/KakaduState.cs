namespace spares.characters;

/// <summary>The parrot's reactions to the game.</summary>
public enum KakaduState
{
    NONE,
    IDLE,
    IDLE_TO_LESS,

    /// <summary>Worried.</summary>
    LESS,

    LESS_TO_IDLE,
    HAPPY,
    TAP,
    HELP,
    COMBO,
    RESHUFLE,
}
