namespace autoplay.trial;

/// <summary>How hard the levels should be from the first to the last, in parts of the games that bots win.</summary>
public static class Road
{
    /// <summary>The rates of levels that end in 1 to 5 from level 61 on; 6 to 10 are the same again.</summary>
    static readonly double[] Rhythm = [0.95, 0.85, 0.75, 0.9, 0.6];

    /// <summary>How far a level may stray: a move more or less changes as much.</summary>
    public const double Tolerance = 0.08;

    /// <summary>Levels 10 and 15 lead up to the first hard ones; every fifteenth from 30 on is very hard.</summary>
    public static double WantedWins(int level) => level switch
    {
        <= 9 => 0.98,
        10 => 0.7,
        _ when level % 15 == 0 && level >= 30 => 0.42,
        _ when level % 5 == 0 => 0.6,
        <= 60 => 0.84,
        _ => Rhythm[(level - 1) % 5],
    };
}
