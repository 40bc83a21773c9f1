namespace model.content.boosters;

/// <summary>The kinds of boosters: those used on the board, and those placed before a level.</summary>
public enum TYPE
{
    NONE = 0,

    /// <summary>The hammer, which hits one cell.</summary>
    BOOSTER_1 = 1,

    /// <summary>Clears the row and the column of a cell.</summary>
    BOOSTER_2 = 2,

    /// <summary>The shaker: reshuffles the board.</summary>
    BOOSTER_3 = 3,
}
