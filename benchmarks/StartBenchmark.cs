using System.Diagnostics;
using samples;

namespace bench;

/// <summary>
/// Measures how long a player waits for the first picture, the loading screen, and the first thing that takes taps. The program logs these moments,
/// and the time is taken from outside. On a busy machine, processor time is more reliable.
/// </summary>
static class StartBenchmark
{
    const string Program = "src/Desktop/bin/Release/players/quillmere", LogFile = "input.log";
    const int Rounds = 5, SecondsOnBoard = 8;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-bench").FullName;
        try
        {
            Measure(folder, ("first picture", "first picture is shown", "500"), ("loading screen", "StartLoadingComplete", ""),
                ("a new player can tap", "end_loading 1 AcceptPolicys", "2500"));
            File.WriteAllText(Path.Combine(folder, "preferences.json"), """{ "AcceptPolicy": "Accept" }""");
            SampleGame.SavePlayer(folder);
            PlayOnce(folder);
            Measure(folder, ("the player can tap in the world", "started in", "2500"));
            using var program = Start(folder, "-testlevel", "box");
            WaitFor(program, folder, "started in");
            Thread.Sleep(SecondsOnBoard * 1000);
            program.Refresh();
            Figures.Print("memory on the board", program.WorkingSet64 / 1e6, "MB", "350");
            End(program);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Players who are in the world have closed the game before, and it has remembered what the next start needs.</summary>
    static void PlayOnce(string folder)
    {
        using var program = Start(folder);
        WaitFor(program, folder, "started in");
        if (OperatingSystem.IsWindows()) program.CloseMainWindow();
        else Process.Start("kill", [$"{program.Id}"]).Dispose();
        if (!program.WaitForExit(Patience)) End(program);
    }

    /// <param name="moments">Each with its words in the log, and its target.</param>
    static void Measure(string folder, params (string Name, string Words, string Target)[] moments)
    {
        var times = moments.Select(static _ => (Clock: new Samples(), Processor: new Samples())).ToArray();
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            using var program = Start(folder);
            using var patience = new Timer(_ => program.Kill(), null, Patience, Timeout.InfiniteTimeSpan);
            foreach (var (moment, (clock, processor)) in moments.Zip(times))
            {
                WaitFor(program, folder, moment.Words);
                clock.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                processor.Add(program.TotalProcessorTime.TotalMilliseconds);
            }
            End(program);
        }
        foreach (var (moment, (clock, processor)) in moments.Zip(times))
        {
            Figures.Print(moment.Name, clock.Median, "ms", moment.Target);
            Figures.Print("  processor time", processor.Median, "ms");
        }
    }

    static Process Start(string folder, params string[] arguments)
    {
        File.Delete(Path.Combine(folder, LogFile));
        return Process.Start(Program, ["--data", folder, .. arguments]);
    }

    static void End(Process program)
    {
        program.Kill();
        program.WaitForExit();
    }

    /// <summary>Waits until the words appear in the game's log.</summary>
    static void WaitFor(Process program, string folder, string words)
    {
        string log = Path.Combine(folder, LogFile);
        while (!File.Exists(log) || !ReadLog().Contains(words))
        {
            if (program.HasExited) throw new TimeoutException($"The game ended before it logged '{words}'");
            Thread.Sleep(1);
        }

        string ReadLog()
        {
            using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            return reader.ReadToEnd();
        }
    }
}
