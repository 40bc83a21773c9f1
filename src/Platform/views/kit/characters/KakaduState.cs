namespace views.kit.characters;

/// <summary>What the parrot makes of the game.</summary>
public enum KakaduState
{
    NONE,
    IDLE,

    /// <summary>The character is worried.</summary>
    LESS,

    HAPPY,
    TAP,
    HELP,
    COMBO,
    RESHUFLE,
}
