namespace views.kit.characters;

/// <summary>What the parrot makes of the game.</summary>
public enum KakaduState
{
    NONE,
    IDLE,

    /// <summary>It worries.</summary>
    LESS,

    HAPPY,
    TAP,
    HELP,
    COMBO,
    RESHUFLE,
}
