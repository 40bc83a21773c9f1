/*
 * Starts the autoplay program and turns its outcome into the exit code. Main hands the arguments
 * to StartApplication, which either runs a level command found by LevelCommands.Find or reads
 * eight positional arguments and lets AutoplayController play a folder of levels. The controller
 * raises LevelPlayed for ResultTable, which is printed once the batch has ended. Problems come
 * back as text or as exceptions; Main writes both through one ConsoleHost, whose HasFailed then
 * decides the exit code.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using match3.rules.autoplay;

namespace autoplay;

/// <summary>Lets bots play the levels in the folder "levels" and reports how hard they are. Needs no screen.</summary>
static class AutoPlayCoreApplication
{
    const string Levels = "levels";
    const string Usage = """
        Usage: autoplay RANDOM ATTEMPTS PARALLEL SAVE STATISTICS RESHUFFLES SECONDS INTERVAL
          RANDOM      random moves, in percent          SAVE        records: 0 none, 1 logs, 2 errors, 3 all
          ATTEMPTS    attempts at each level            STATISTICS  report the bots' actions: true, false, or the servers' address http://...
          PARALLEL    attempts at a time                RESHUFFLES  attempts with more than this count as errors
          SECONDS     time limit of an attempt          INTERVAL    between steps of the board, in milliseconds: 10 as in the game

        For the source files of levels, from the project's folder. LEVELS can be 12, 61-70, daily or a file:
               autoplay check [LEVELS]       list their faults
               autoplay moves LEVELS         set their moves, and the plan, for the intended win rate
               autoplay draft NUMBER COUNT MECHANIC...   create boards for a level and keep those that can be played
               autoplay text LEVEL [SEED] [MOVES]   play c4-c5 (a swap), c4 (a tap) ..., then print the board and the possible moves
        """;

    static async Task<int> Main(string[] args)
    {
        Console.WriteLine($"=== StartApplication ===\nargs: {string.Join(' ', Environment.GetCommandLineArgs())}");
        var host = new ConsoleHost();
        try
        {
            if (await StartApplication(args, host) is { } problem) host.Error($"*** Autoplay error ***\n{problem}");
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
            // Unreadable arguments end up here, from Read, bool.Parse or a level command, so the
            // usage text is added.
            host.Error($"*** Autoplay error ***\n{failure.Message}\n{Usage}");
        }
        catch (InvalidDataException failure)
        {
            host.Error($"*** Autoplay error ***\n{failure.Message}");
        }
        catch (Exception failure)
        {
            host.Error($"*** Autoplay error ***\n{failure}");
        }
        Console.WriteLine("=== QuitApplication ===");
        // Errors that the host was given during the run count too, even if StartApplication
        // returned null.
        return host.HasFailed ? 1 : 0;
    }

    /// <summary>Returns null, or a description of what went wrong.</summary>
    static async Task<string?> StartApplication(string[] args, ConsoleHost host)
    {
        // A known command gets the words after it and skips the batch. Any other first word, such
        // as a number, falls through to the eight arguments.
        if (args is [var command, .. var words] && LevelCommands.Find(command) is { } run) return run(words);
        if (args.Length < 8) throw new FormatException("There are too few arguments");
        // Percent becomes a fraction: 25 gives 0.25. In the same way an INTERVAL of 10
        // milliseconds becomes 0.01 below.
        var (random, total, parallel, save) = (Read(args[0]) * 0.01f, Read(args[1]), Read(args[2]), (SaveRecordsLevel)Read(args[3]));
        // An address also turns statistics on, and keeps bool.Parse from seeing it, which would
        // throw.
        bool isReported = args[4].StartsWith("http", StringComparison.Ordinal);
        if (isReported) host.ReportTo(args[4]);
        var (statistics, reshuffles, seconds, interval) = (isReported || bool.Parse(args[4]), Read(args[5]), Read(args[6]), Read(args[7]) * 0.001f);

        // An existing folder is played as it stands. Delete it to have the embedded levels written
        // again.
        if (!Directory.Exists(Levels)) GameLevels.WriteTo(Levels);
        var config = GameLevels.ReadConfig();
        var controller = new AutoplayController(host);
        var table = new ResultTable();
        controller.LevelPlayed += table.Add;
        // The results so far are kept when the program is interrupted.
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, context =>
        {
            // Without this the runtime would end the process on the signal, before the await below
            // returns and the table is printed.
            context.Cancel = true;
            controller.StopAutoplay();
        });
        var problem = await controller.RunBatchAutoplay(Levels, random, total, parallel, save, config, statistics, reshuffles, seconds, interval);
        table.Print();
        // Lost reports call host.Error, so this has to end before Main reads HasFailed.
        await host.Finish();
        return problem;
    }

    static int Read(string argument) => int.Parse(argument, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
