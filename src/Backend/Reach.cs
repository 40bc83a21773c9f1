namespace backend;

/// <summary>Limits the progress that players can report, so that impossible values do not lead the boards.</summary>
static class Reach
{
    /// <summary>More than four days without sleep would bring in any event.</summary>
    public const int MostPoints = 10_000_000;

    /// <summary>One level per minute, for the three days in which crowns are counted.</summary>
    const int MostWins = 5000;

    static readonly int Levels = (int)Configuration.Read("match3.json")["Quantity"]!;

    public static int LimitLevels(int levels) => Math.Clamp(levels, 0, Levels);

    /// <summary>Limits the sum of levels and crowns, which clans count together.</summary>
    public static int LimitLevelsAndCrowns(int sum) => Math.Clamp(sum, 0, Levels + MostWins);

    /// <summary>Limits a number of crowns or of won events.</summary>
    public static int LimitWins(int wins) => Math.Clamp(wins, 0, MostWins);
}
