/*
 * Connects the autoplay controller to the console and, if wanted, to a statistics server. The host
 * is its own IBotStatistics: events go to the BotStatisticController once ReportTo has created
 * one, and are printed as lines until then. Call ReportTo before the run and Finish after it, so
 * that reports still under way are counted.
 */
using analytics;
using core;
using match3.model;
using match3.rules.autoplay;
using server;
using System.Globalization;

namespace autoplay;

/// <summary>Prints the bots' reports, or sends them to a server.</summary>
sealed class ConsoleHost : IAutoplayHost, IBotStatistics
{
    BotStatisticController? _reports;

    /// <summary>
    /// Once true it stays true, because only Error sets it. Main turns it into exit code 1.
    /// </summary>
    public bool HasFailed { get; private set; }

    public string BuildVersion => typeof(ConsoleHost).Assembly.GetName().Version!.ToString(3);
    public string DataFolder => Environment.CurrentDirectory;
    public IBotStatistics Statistics => this;

    public void Log(string message) => Console.WriteLine(message);

    public void Error(string message)
    {
        HasFailed = true;
        Console.Error.WriteLine(message);
    }

    /// <param name="server">The address of the game's servers.</param>
    public void ReportTo(string server)
    {
        VersionOrigin.SetStringVersion(BuildVersion);
        ServerAddresses.Current = ServerAddresses.At(server.TrimEnd('/'));
        _reports = new BotStatisticController(new StatisticServer(new SocketsHttpHandler()));
    }

    /// <summary>Waits until the server has received everything.</summary>
    public async Task Finish()
    {
        // Without a server there is nothing to wait for. A count of zero fails the pattern; any
        // lost report goes through Error and so makes the whole run fail.
        if (_reports != null && await _reports.Finish() is > 0 and var lost) Error($"The server did not accept {lost} reports");
    }

    public void SendActionsEvent(string name, string action, int int1, int int2, int int3, string str1, string str2)
    {
        // Numbers are printed in the invariant culture, so the lines look the same on every
        // machine.
        if (_reports != null) _reports.SendActionsEvent(name, action, int1, int2, int3, str1, str2);
        else Log(string.Create(CultureInfo.InvariantCulture, $"{name} {action} {int1} {int2} {int3} {str1} {str2}"));
    }

    public void SendBotEvent(string levelEventType, LevelData levelData, int movesCount)
    {
        if (_reports != null) _reports.SendBotEvent(levelEventType, levelData, movesCount);
        else Log(string.Create(CultureInfo.InvariantCulture, $"level {levelEventType} {levelData.levelName} {levelData.levelKey} {movesCount}"));
    }
}
