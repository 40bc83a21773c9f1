namespace backend;

/// <summary>How far players can have come. Only their games tell it, and what cannot be true must not lead the others' boards.</summary>
static class Reach
{
    /// <summary>Four days without sleep would not bring as many points in any event.</summary>
    public const int MostPoints = 10_000_000;

    /// <summary>A level a minute, for the three days in which crowns are counted.</summary>
    const int MostWins = 5000;

    static readonly int Levels = (int)Configuration.Read("match3.json")["Quantity"]!;

    public static int LimitLevels(int levels) => Math.Clamp(levels, 0, Levels);

    /// <summary>Clans count crowns as levels.</summary>
    public static int LimitLevelsAndCrowns(int sum) => Math.Clamp(sum, 0, Levels + MostWins);

    /// <summary>For crowns, and for events that a player has won.</summary>
    public static int LimitWins(int wins) => Math.Clamp(wins, 0, MostWins);
}
