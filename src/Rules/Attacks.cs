namespace match3.rules;

/// <summary>The kind of a hit.</summary>
public enum ATTACK_TYPE
{
    JUST_ATTACK = 0,
    MATCH = 1,
    MULTI = 2,
    BOMB = 3,
    LINEAR = 4,

    /// <summary>The small blast of a rocket at its start.</summary>
    FLY = 5,

    SINGLE = 6,

    /// <summary>No effect is postponed to a later step.</summary>
    INSTANT = 7,
}

/// <summary>The result of a hit.</summary>
public enum ATTACK_RESULT
{
    NONE = 0,
    DAMAGE = 1,
    DESTRUCTION = 2,

    /// <summary>A plain piece was destroyed; the hit may pass on to its neighbours.</summary>
    ATTACK_NEIGHBOUR = 3,
}
