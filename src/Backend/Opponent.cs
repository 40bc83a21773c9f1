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
    ];

    static readonly string[] Animals = ["Mascot", "Hedgehog", "Owl", "Fox", "Cat", "Dog", "Rabbit", "Bear", "Mouse", "Chick"];

    readonly Random _random;

    /// <param name="group">Those who play together.</param>
    public Opponent(string group, int index)
    {
        _random = new Random((int)Crc32.HashToUInt32(Encoding.UTF8.GetBytes($"{group} {index}")));
        Id = $"{group}-{index}";
        Name = Names[_random.Next(Names.Length)];
        Avatar = $"profile_avatar_{Animals[_random.Next(Animals.Length)]}";
        Skill = _random.NextDouble();
    }

    public string Id { get; }
    public string Name { get; }
    public string Avatar { get; }

    /// <summary>From 0 to 1.</summary>
    public double Skill { get; }

    /// <summary>Levels won after so much play: unevenly, and each at a time of its own.</summary>
    public int CountWins(TimeSpan played, TimeSpan perLevel)
    {
        int wins = 0;
        for (var left = played; ; wins++)
        {
            left -= perLevel * (0.4 + 1.2 * _random.NextDouble() + 2 * (1 - Skill));
            if (left < TimeSpan.Zero) return wins;
        }
    }
}
