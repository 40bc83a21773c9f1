namespace autoplay.trial;

/// <summary>How hard the levels should be from the first to the last, in parts of the games that bots win.</summary>
public static class Road
{
    /// <summary>The levels up to here have a measure of their own.</summary>
    public const int FirstLevels = 60;

    /// <summary>Nobody loses the levels up to here, whatever he does.</summary>
    public const int FirstSteps = 3;

    /// <summary>The levels up to here are lessons.</summary>
    public const int Lessons = 9;

    const int LastLevel = 200;

    const double HardWins = 0.6, VeryHardWins = 0.42;

    /// <summary>The rates of ordinary levels that end in 1 to 5 from level 61 on; 6 to 10 are the same again.</summary>
    static readonly double[] Rhythm = [0.93, 0.83, 0.73, 0.88, 0.73];

    /// <summary>What a careless player wins in ten neighbours, on average: the farther he comes, the more it counts to look.</summary>
    public static double CarelessWins(int level) => 0.42 - 0.1 * Math.Min(level, LastLevel) / LastLevel;

    /// <summary>How far a level may stray: a move more or less changes as much.</summary>
    public const double Tolerance = 0.08;

    /// <summary>The village games, which grow harder from one to the next.</summary>
    static readonly double[] Challenges = [0.65, 0.62, 0.52, 0.4];

    /// <summary>Nothing for levels that belong nowhere.</summary>
    public static double? WantedWins(LevelSource level) => level switch
    {
        { Number: > FirstLevels } => WantedWins(level.Number, level.Read().difficult),
        { Number: > 0 } => WantedFirstWins(level.Number),
        { HighNumber: > 0 } => WantedHighWins(level.HighNumber),
        { StoryNumber: > 0 } => WantedStoryWins(level.StoryNumber),
        { ChallengeNumber: > 0 } => Challenges[Math.Min(level.ChallengeNumber, Challenges.Length) - 1],
        _ => null,
    };

    /// <summary>Levels 10, 15 and 20 lead up to the hard ones; every fifteenth from 30 on is very hard.</summary>
    static double WantedFirstWins(int level) => level switch
    {
        <= Lessons => 0.98,
        10 => 0.7,
        15 or 20 => 0.8,
        _ when level % 15 == 0 && level >= 30 => VeryHardWins,
        _ when level % 5 == 0 => HardWins,
        _ => 0.84,
    };

    /// <summary>Later levels say themselves whether they are hard, so that nobody can count on the next one.</summary>
    static double WantedWins(int level, int difficulty) => difficulty switch
    {
        0 => Rhythm[(level - 1) % 5],
        1 => HardWins,
        _ => VeryHardWins,
    };

    /// <summary>The player has won everything before he comes here.</summary>
    static double WantedHighWins(int level) => level % 5 == 0 ? VeryHardWins : HardWins;

    /// <summary>Kitchen and letter have ten levels each, and two of them are hard.</summary>
    static double WantedStoryWins(int level) => level is 6 or 10 ? 0.65 : 0.87;

    /// <summary>Whether the board follows a plan of its own. A level may choose one of the common curves instead.</summary>
    public static bool IsPlanned(LevelSource level) =>
        (level.Number > FirstLevels || level.HighNumber > 0) && level.Read() is { runtimeCurve: 0, isBonus: false };

    /// <summary>A level that shows something new, and may be airy for it.</summary>
    public static bool IsDebut(int level) => level > FirstLevels && level % 5 == 1;

    /// <summary>A level to breathe before a hard one.</summary>
    public static bool IsBreather(int level) => level > FirstLevels && level % 5 == 4;

    /// <summary>The coins of a bonus level: 40 at the beginning of the road, 60 at its end.</summary>
    public static double WantedCoins(int level) => 40 + 20.0 * Math.Min(level, LastLevel) / LastLevel;
}
