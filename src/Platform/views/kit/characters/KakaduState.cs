namespace views.kit.characters;

/// <summary>What the parrot makes of the game.</summary>
public enum KakaduState
{
    NONE,
    IDLE,
    IDLE_TO_LESS,

    /// <summary>The character is worried.</summary>
    LESS,

    LESS_TO_IDLE,
    HAPPY,
    TAP,
    HELP,
    COMBO,
    RESHUFLE,
}
