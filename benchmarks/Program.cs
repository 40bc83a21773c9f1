namespace bench;

/// <summary>Measures the speed of the game. Prints results next to their targets, and never fails because of them.</summary>
static class Program
{
    static readonly Dictionary<string, Action> Benchmarks = new()
    {
        ["board"] = FrameBenchmark.RunBoard,
        ["clone"] = CloneBenchmark.Run,
        ["content"] = ContentBenchmark.Run,
        ["effects"] = EffectsBenchmark.Run,
        ["frame"] = FrameBenchmark.RunLevel,
        ["rules"] = RulesBenchmark.Run,
        ["sounds"] = SoundsBenchmark.Run,
        ["sprites"] = SpritesBenchmark.Run,
        ["start"] = StartBenchmark.Run,
        ["world"] = FrameBenchmark.RunWorld,
    };

    static int Main(string[] arguments)
    {
        if (arguments is [var name] && Benchmarks.TryGetValue(name, out var run))
        {
            run();
            return 0;
        }
        Console.Error.WriteLine($"Name one of: {string.Join(", ", Benchmarks.Keys)}");
        return 2;
    }
}
