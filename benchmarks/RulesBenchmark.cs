using System.Diagnostics;
using match3.model;
using match3.rules;
using match3.rules.autoplay;
using model.config;

namespace bench;

/// <summary>Bots that play levels with all kinds of mechanics, first one alone, then one on each core.</summary>
static class RulesBenchmark
{
    const int Attempts = 40;
    static readonly string[] Levels = ["color", "spec_chips", "box", "tile", "pendant", "carpet", "flower_pot", "tyr", "minibar", "popcorn", "statue", "floater"];

    public static void Run()
    {
        var config = RecordCodec.Read<Match3Levels>(AuthoredRecord.Compile("match3", File.ReadAllText("content/records/match3.json")));
        var levels = Levels.Select(name => LevelText.Compile(File.ReadAllText($"content/levels/showcase/{name}.level")).json).ToArray();
        int moves = 0, games = 0;
        for (int warmUp = 0; warmUp < 2; warmUp++) (moves, games) = Play(levels, config, 0);
        var time = Stopwatch.StartNew();
        Play(levels, config, 0);
        double single = moves / time.Elapsed.TotalSeconds;

        int cores = Environment.ProcessorCount;
        time.Restart();
        Parallel.For(0, cores, core => Play(levels, config, core));
        double all = cores * moves / time.Elapsed.TotalSeconds;

        Figures.Print("moves a second on one core", single, "", "at least 1000");
        Figures.Print($"moves a second on {cores} cores", all, "", "grows with the cores");
        // A change that only makes the rules faster leaves these as they are.
        Console.WriteLine($"{Levels.Length * Attempts} games of {moves} moves, fingerprint {games:x8}");
    }

    /// <summary>The moves made and a number that tells whether the same games were played.</summary>
    static (int moves, int games) Play(string[] levels, Match3Levels config, int seed)
    {
        int moves = 0, games = 0;
        foreach (string level in levels)
        {
            var bot = new GameFieldLogicAutoplay(level, 0, 3000, "", new GameFieldSettings { Seed = seed, LogLevel = -1 });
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
