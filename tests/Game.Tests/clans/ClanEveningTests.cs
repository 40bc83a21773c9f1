/*
 * Starts the servers and one process per player, and passes if both players exit with code 0 in
 * time. The servers come first, because the last word of their first line of output is the address
 * that both players need. What the players print is gathered in one text, which explains a failure
 * with the steps of both sides.
 */
using System.Diagnostics;
using System.Text;

namespace tests.clans;

/// <summary>Servers and two games, each in its own process.</summary>
public sealed class ClanEveningTests : IDisposable
{
    /// <summary>Only prevents an endless test.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    /// <summary>
    /// Both players' output is appended here concurrently, hence the locks.
    /// </summary>
    readonly StringBuilder _told = new();
    readonly List<Process> _processes = [];

    [Fact]
    public async Task Two_players_meet_in_a_clan_help_each_other_and_win_together()
    {
        var servers = Start("quillmere-backend.dll", Path.Combine(_folder, "servers"), "0");
        string address = (await servers.StandardOutput.ReadLineAsync())!.Split(' ')[^1];
        await Task.WhenAll(Play(ClanEvening.Host, address), Play(ClanEvening.Guest, address)).WaitAsync(Patience);
    }

    public void Dispose()
    {
        // After a failure or a timeout some processes are still running. They are ended and
        // awaited before the folder they work in is deleted.
        foreach (var process in _processes)
        {
            if (!process.HasExited) process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(_folder, recursive: true);
    }

    async Task Play(string player, string address)
    {
        // The folder is named after the player, since ClanEvening takes the player's name from it.
        var game = Start("Game.Tests.dll", player, address, Directory.CreateDirectory(Path.Combine(_folder, player)).FullName);
        // Reads to the end of the output before waiting for the exit; a process whose output
        // nobody reads can block on a full pipe and never end.
        while (await game.StandardOutput.ReadLineAsync() is { } line)
            lock (_told) _told.AppendLine(line);
        await game.WaitForExitAsync();
        lock (_told) Assert.True(game.ExitCode == 0, $"{player} did not get to the end of the evening:\n{_told}");
    }

    Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, program), .. arguments]) { RedirectStandardOutput = true };
        var process = Process.Start(start)!;
        _processes.Add(process);
        return process;
    }
}
