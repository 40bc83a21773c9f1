using System.IO.Hashing;
using System.Text;

namespace backend;

/// <summary>A simulated player, who is the same every time for the same group and index.</summary>
sealed class Opponent
{
    static readonly string[] Names =
    [
        "Maisie", "Oakley", "Rowan", "Tilly", "Jasper", "Fern", "Otis", "Poppy", "Hazel", "Barney", "Clover", "Ivy", "Ned", "Wren", "Alfie", "Dotty",
        "Juniper", "Monty", "Bea", "Rufus", "Saffron", "Teddy", "Willa", "Ziggy", "Marlow", "Pip", "Olive", "Hugo", "Betsy", "Cosmo", "Della", "Finch",
        "Agnes", "Basil", "Bertie", "Bonnie", "Cedric", "Daisy", "Edith", "Ernie", "Flora", "Gus", "Hattie", "Iris", "Jonah", "Kit", "Lottie", "Mabel",
        "Milo", "Nell", "Oscar", "Pearl", "Percy", "Quincy", "Ruby", "Stella", "Sybil", "Theo", "Una", "Vera", "Walter", "Winnie", "Yara", "Zoe",
    ];

    /// <summary>
    /// Distance between the names of consecutive players. It reaches every name before one repeats, so that all names in a small group differ.
    /// </summary>
    const int NextName = 27;

    static readonly string[] Animals = ["Mascot", "Hedgehog", "Owl", "Fox", "Cat", "Dog", "Rabbit", "Bear", "Mouse", "Chick"];

    /// <summary>Seconds of a day, the part in which players are awake, and the last part of an event in which some play more.</summary>
    const long Day = 24 * 60 * 60, Awake = 16 * 60 * 60, Spurt = 12 * 60 * 60;

    /// <summary>Up to this value, every level gives the same number of points.</summary>
    const int FewPoints = 10;

    readonly Random _random;

    /// <summary>The time at which this player gets up, and how much more they play towards the end.</summary>
    readonly long _morning;
    readonly double _eagerness;

    /// <param name="group">The players who compete with each other.</param>
    public Opponent(string group, int index)
    {
        _random = new Random((int)Crc32.HashToUInt32(Encoding.UTF8.GetBytes($"{group} {index}")));
        // The index comes first, because reports only contain the beginning of an id.
        Id = $"{index}-{group}";
        Name = Names[(Crc32.HashToUInt32(Encoding.UTF8.GetBytes(group)) % Names.Length + index * NextName) % Names.Length];
        Avatar = $"profile_avatar_{Animals[_random.Next(Animals.Length)]}";
        Skill = _random.NextDouble();
        _morning = _random.Next((int)Day);
        _eagerness = _random.NextDouble();
    }

    public string Id { get; }
    public string Name { get; }
    public string Avatar { get; }

    /// <summary>How well the player plays, from 0 to 1.</summary>
    public double Skill { get; }

    /// <summary>Returns the number that divides all scores.</summary>
    /// <param name="points">Average for a level.</param>
    public static int GetUnit(int points) => points > FewPoints ? 1 : points;

    /// <summary>
    /// Returns the score so far. Levels are won at irregular times and give different points. In events of several days, players sleep at night, and
    /// some catch up in the last hours. Short events are played without breaks.
    /// </summary>
    /// <param name="begin">Unix seconds, like the other times.</param>
    /// <param name="points">Average for a level.</param>
    public int CountScore(long begin, long now, long end, TimeSpan perLevel, int points)
    {
        long until = Math.Max(Math.Min(now, end), begin);
        double played = until - begin;
        if (end - begin > Day) played = CountAwake(begin, until) + _eagerness * CountAwake(Math.Max(begin, end - Spurt), until);
        int score = 0;
        while (true)
        {
            played -= perLevel.TotalSeconds * (0.4 + 1.2 * _random.NextDouble() + 2 * (1 - Skill));
            double luck = 0.6 + 0.8 * _random.NextDouble();
            if (played < 0) return score;
            score += points > FewPoints ? (int)(points * luck) : points;
        }
    }

    long CountAwake(long from, long to) => Math.Max(CountAwake(to) - CountAwake(from), 0);

    long CountAwake(long time) => (time + _morning) / Day * Awake + Math.Min((time + _morning) % Day, Awake);
}
