using System.Diagnostics;
using match3.model;
using match3.rules;
using match3.rules.autoplay;
using model.config;

namespace bench;

/// <summary>Lets bots play levels with all kinds of mechanics: first one bot alone, then one per core with the same games.</summary>
static class RulesBenchmark
{
    const int Attempts = 10, Rounds = 5;
    static readonly string[] Levels =
    [
        "color", "spec_chips", "box", "tile", "pendant", "carpet", "flower_pot", "tyr", "minibar", "popcorn", "statue", "floater",
    ];

    public static void Run()
    {
        var config = RecordCodec.Read<Match3Levels>(AuthoredRecord.Compile("match3", File.ReadAllText("content/records/match3.json")));
        var levels = Levels.Select(name => LevelText.Compile(File.ReadAllText($"content/levels/showcase/{name}.level")).json).ToArray();
        int cores = Environment.ProcessorCount;
        var (moves, games) = Play(levels, config);
        double single = moves / Best(() => Play(levels, config));
        double all = cores * moves / Best(() => Parallel.For(0, cores, _ => Play(levels, config)));

        Figures.Print("moves per second on one core", single, "", "at least 1000");
        Figures.Print($"moves per second on {cores} cores", all, "", "grows with the cores");
        // A change that only makes the rules faster does not change this line.
        Console.WriteLine($"{Levels.Length * Attempts} games of {moves} moves, fingerprint {games:x8}");
    }

    /// <summary>Returns the seconds of the fastest round, because other programs may have slowed down the rest.</summary>
    static double Best(Action play) => Enumerable.Range(0, Rounds).Min(_ =>
    {
        var time = Stopwatch.StartNew();
        play();
        return time.Elapsed.TotalSeconds;
    });

    /// <summary>Returns the number of moves, and a fingerprint of all games.</summary>
    static (int moves, int games) Play(string[] levels, Match3Levels config)
    {
        int moves = 0, games = 0;
        foreach (string level in levels)
        {
            var bot = new GameFieldLogicAutoplay(level, 0, 3000, "", new GameFieldSettings { Seed = 1, LogLevel = -1 });
            for (int i = 0; i < Attempts; i++)
            {
                var record = new AutoplayRecord(i, false, bot.TimeController);
                bot.RunAutoplay(record, config);
                moves += record.MovesSpent;
                games = games * 31 + record.MovesSpent + BitConverter.SingleToInt32Bits(record.TimeSpent);
            }
        }
        return (moves, games);
    }
}
