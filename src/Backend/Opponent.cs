using System.IO.Hashing;
using System.Text;

namespace backend;

/// <summary>A player whom the servers make up: the same one whenever the same place is asked for.</summary>
sealed class Opponent
{
    static readonly string[] Names =
    [
        "Maisie", "Oakley", "Rowan", "Tilly", "Jasper", "Fern", "Otis", "Poppy", "Hazel", "Barney", "Clover", "Ivy", "Ned", "Wren", "Alfie", "Dotty",
        "Juniper", "Monty", "Bea", "Rufus", "Saffron", "Teddy", "Willa", "Ziggy", "Marlow", "Pip", "Olive", "Hugo", "Betsy", "Cosmo", "Della", "Finch",
        "Agnes", "Basil", "Bertie", "Bonnie", "Cedric", "Daisy", "Edith", "Ernie", "Flora", "Gus", "Hattie", "Iris", "Jonah", "Kit", "Lottie", "Mabel",
        "Milo", "Nell", "Oscar", "Pearl", "Percy", "Quincy", "Ruby", "Stella", "Sybil", "Theo", "Una", "Vera", "Walter", "Winnie", "Yara", "Zoe",
    ];

    /// <summary>The step from one player's name to the next one's. It leads to every name before one comes again: in a small group all differ.</summary>
    const int NextName = 27;

    static readonly string[] Animals = ["Mascot", "Hedgehog", "Owl", "Fox", "Cat", "Dog", "Rabbit", "Bear", "Mouse", "Chick"];

    /// <summary>Seconds: a day, how much of it people are awake, and when the last ones notice that time runs out.</summary>
    const long Day = 24 * 60 * 60, Awake = 16 * 60 * 60, Spurt = 12 * 60 * 60;

    /// <summary>Up to here every level brings the same.</summary>
    const int FewPoints = 10;

    readonly Random _random;

    /// <summary>When this one gets up, and how much more he plays towards the end.</summary>
    readonly long _morning;
    readonly double _eagerness;

    /// <param name="group">Those who play together.</param>
    public Opponent(string group, int index)
    {
        _random = new Random((int)Crc32.HashToUInt32(Encoding.UTF8.GetBytes($"{group} {index}")));
        Id = $"{group}-{index}";
        Name = Names[(Crc32.HashToUInt32(Encoding.UTF8.GetBytes(group)) % Names.Length + index * NextName) % Names.Length];
        Avatar = $"profile_avatar_{Animals[_random.Next(Animals.Length)]}";
        Skill = _random.NextDouble();
        _morning = _random.Next((int)Day);
        _eagerness = _random.NextDouble();
    }

    public string Id { get; }
    public string Name { get; }
    public string Avatar { get; }

    /// <summary>How well the opponent plays, from 0 to 1.</summary>
    public double Skill { get; }

    /// <summary>
    /// What levels have brought so far: unevenly, and each at a time of its own. In a contest of several days people sleep at night, and some catch
    /// up in the last hours; one of an hour they play through.
    /// </summary>
    /// <param name="begin">Unix seconds, like the others.</param>
    /// <param name="points">For a level, more or less.</param>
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
