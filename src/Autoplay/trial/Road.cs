namespace autoplay.trial;

/// <summary>How hard the levels should be from first to last, as shares of games won by bots.</summary>
public static class Road
{
    /// <summary>Levels up to this number have simpler boards, to which fewer of the rules apply.</summary>
    public const int FirstLevels = 60;

    /// <summary>The levels up to this number are lessons.</summary>
    public const int Lessons = 9;

    /// <summary>Wins in the first levels: those of newcomers, and of careless players from number 16 on. Levels 15, 20, 25 and 30 are hard.</summary>
    static readonly double[] FirstWins =
    [
        0.99, 0.97, 0.97, 0.95, 0.85, 0.78, 0.78, 0.78, 0.7, 0.7, 0.69, 0.68, 0.67, 0.67, 0.3,
        0.9, 0.86, 0.82, 0.78, 0.6, 0.78, 0.74, 0.7, 0.68, 0.4, 0.64, 0.63, 0.58, 0.55, 0.14,
    ];

    const int LastNewcomerLevel = 15, LongestStreak = 3;

    const double FeastWins = 0.93, LessonWins = 0.92;

    /// <summary>By how much the share of wins is smaller at hard and very hard levels, and larger at the level after one of them.</summary>
    const double Hard = 0.16, VeryHard = 0.34, Relief = 0.07;

    /// <summary>
    /// A few easy levels celebrate the last summit. From the level Climb on, the share of wins at an ordinary level falls from Top to Foot, until a very
    /// hard level is the next summit.
    /// </summary>
    readonly record struct Chapter(int Feast, int Climb, int Summit, double Top, double Foot);

    static readonly Chapter[] Chapters =
    [
        new(31, 34, 56, 0.9, 0.8), new(57, 60, 84, 0.89, 0.77), new(85, 88, 110, 0.88, 0.74), new(111, 114, 140, 0.87, 0.71),
        new(141, 144, 170, 0.86, 0.68), new(171, 174, 195, 0.85, 0.65), new(196, 200, 200, 0.78, 0.78),
    ];

    static Chapter ChapterOf(int level) => Chapters.First(chapter => level <= chapter.Summit || chapter == Chapters[^1]);

    /// <summary>The first and the last level of a level's chapter.</summary>
    public static (int First, int Last) ChapterAround(int level) => (ChapterOf(level).Feast, ChapterOf(level).Summit);

    /// <summary>How often a careless player wins where a careful one wins this share of the games.</summary>
    public static double CarelessWins(double wins) => 0.6 * wins * wins;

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
        { Number: > 0 and var number } when number <= FirstWins.Length => FirstWins[number - 1],
        { Number: > 0 } => WantedRoadWins(level),
        { HighNumber: > 0 } => WantedHighWins(level.HighNumber),
        { StoryNumber: > 0 } => WantedStoryWins(level.StoryNumber),
        { ChallengeNumber: > 0 } => Challenges[Math.Min(level.ChallengeNumber, Challenges.Length) - 1],
        _ => null,
    };

    static double WantedRoadWins(LevelSource level)
    {
        var (number, chapter) = (level.Number, ChapterOf(level.Number));
        if (number < chapter.Climb) return FeastWins;
        var climbed = (number - chapter.Climb) / (double)Math.Max(chapter.Summit - chapter.Climb, 1);
        var ordinary = double.Lerp(chapter.Top, chapter.Foot, Math.Min(climbed, 1));
        return level.Difficulty switch
        {
            0 when level.IsLesson => LessonWins,
            0 when level.Before is { Difficulty: > 0 } => Math.Min(ordinary + Relief, LessonWins),
            0 => ordinary,
            1 => ordinary - Hard,
            _ => ordinary - VeryHard,
        };
    }

    /// <summary>Players reach these levels only after winning all others.</summary>
    static double WantedHighWins(int level) => level % 5 == 0 ? 0.42 : 0.6;

    /// <summary>Kitchen and letter have ten levels each, two of which are hard.</summary>
    static double WantedStoryWins(int level) => level is 6 or 10 ? 0.65 : 0.87;

    /// <summary>Whether the board has a plan of its own. A level may use a shared curve instead.</summary>
    public static bool IsPlanned(LevelSource level) =>
        (level.Number > Lessons || level.HighNumber > 0) && level.Read() is { runtimeCurve: 0, isBonus: false };

    /// <summary>Whether the level introduces something new, and may therefore be simple.</summary>
    public static bool IsDebut(LevelSource level) => level is { Number: > FirstLevels, IsLesson: true };

    /// <summary>Whether the level is one of the easy ones after a summit.</summary>
    public static bool IsFeast(int level) => level > FirstWins.Length && level < ChapterOf(level).Climb;

    /// <summary>Number of boosters for a player who wins every level. Each win adds one, from the first hard level on.</summary>
    public static int StreakAt(int level) => Math.Clamp(level - LastNewcomerLevel, 0, LongestStreak);

    /// <summary>Whether the level may be easy for good players: it explains something, or celebrates the last summit.</summary>
    public static bool IsRestful(LevelSource level) => level.IsLesson || IsFeast(level.Number);

    /// <summary>The coins of a bonus level. They buy the first five extra moves; an ordinary level pays about half of that.</summary>
    public const double WantedCoins = 90;
}
