namespace autoplay.trial;

/// <summary>How hard the levels should be from first to last, as shares of games won by bots.</summary>
public static class Road
{
    /// <summary>Levels up to this number have rates of their own.</summary>
    public const int FirstLevels = 60;

    /// <summary>The levels up to this number are lessons.</summary>
    public const int Lessons = 9;

    /// <summary>Wins in the first levels: those of newcomers, and of careless players from number 16 on. Levels 15 and 20 are hard.</summary>
    static readonly double[] FirstWins = [0.99, 0.97, 0.97, 0.95, 0.85, 0.78, 0.78, 0.78, 0.7, 0.62, 0.58, 0.54, 0.5, 0.5, 0.3, 0.9, 0.85, 0.8, 0.75, 0.65];

    const int LastNewcomerLevel = 15;

    const int LastLevel = 200;

    const double HardWins = 0.6, VeryHardWins = 0.42;

    /// <summary>Rates of ordinary levels whose numbers end in 1 to 5, from level 61 on. They repeat for 6 to 10.</summary>
    static readonly double[] Rhythm = [0.93, 0.83, 0.73, 0.88, 0.73];

    /// <summary>Average share of wins for a careless player over ten levels. Later levels reward careful players more.</summary>
    public static double CarelessWins(int level) => 0.42 - 0.1 * Math.Min(level, LastLevel) / LastLevel;

    /// <summary>Accepted deviation; one move more or less changes about as much.</summary>
    public const double Tolerance = 0.08;

    /// <summary>The town games, which become harder one by one.</summary>
    static readonly double[] Challenges = [0.65, 0.62, 0.52, 0.4];

    /// <summary>The player whose wins show whether a level is as hard as it should be. People learn while they play.</summary>
    public static Player PlayerAt(LevelSource level) => level.Number switch
    {
        0 => Player.Careful,
        <= LastNewcomerLevel => Player.Newcomer,
        var number => number <= FirstWins.Length ? Player.Careless : Player.Careful,
    };

    /// <summary>The share of games that the player of <see cref="PlayerAt"/> should win. Returns null for levels outside all roads.</summary>
    public static double? WantedWins(LevelSource level) => level switch
    {
        { Number: > FirstLevels } => WantedWins(level.Number, level.Read().difficult),
        { Number: > 0 } => WantedFirstWins(level.Number),
        { HighNumber: > 0 } => WantedHighWins(level.HighNumber),
        { StoryNumber: > 0 } => WantedStoryWins(level.StoryNumber),
        { ChallengeNumber: > 0 } => Challenges[Math.Min(level.ChallengeNumber, Challenges.Length) - 1],
        _ => null,
    };

    /// <summary>After the first levels, every fifth is hard, and every fifteenth very hard.</summary>
    static double WantedFirstWins(int level) => level switch
    {
        _ when level <= FirstWins.Length => FirstWins[level - 1],
        _ when level % 15 == 0 => VeryHardWins,
        _ when level % 5 == 0 => HardWins,
        _ => 0.84,
    };

    /// <summary>Later levels state their own difficulty, so that it cannot be predicted.</summary>
    static double WantedWins(int level, int difficulty) => difficulty switch
    {
        0 => Rhythm[(level - 1) % 5],
        1 => HardWins,
        _ => VeryHardWins,
    };

    /// <summary>Players reach these levels only after winning all others.</summary>
    static double WantedHighWins(int level) => level % 5 == 0 ? VeryHardWins : HardWins;

    /// <summary>Kitchen and letter have ten levels each, two of which are hard.</summary>
    static double WantedStoryWins(int level) => level is 6 or 10 ? 0.65 : 0.87;

    /// <summary>Whether the board has a plan of its own. A level may use a shared curve instead.</summary>
    public static bool IsPlanned(LevelSource level) =>
        (level.Number > FirstLevels || level.HighNumber > 0) && level.Read() is { runtimeCurve: 0, isBonus: false };

    /// <summary>Whether the level introduces something new, and may therefore be simple.</summary>
    public static bool IsDebut(int level) => level > FirstLevels && level % 5 == 1;

    /// <summary>Whether the level is an easy one before a hard one.</summary>
    public static bool IsBreather(int level) => level > FirstLevels && level % 5 == 4;

    /// <summary>The coins of a bonus level: 40 at the start of the road, 60 at its end.</summary>
    public static double WantedCoins(int level) => 40 + 20.0 * Math.Min(level, LastLevel) / LastLevel;
}
