using System.Globalization;
using match3.model;
using match3.rules.autoplay;

namespace autoplay;

/// <summary>Everything that bots report becomes a line.</summary>
sealed class ConsoleHost : IAutoplayHost, IBotStatistics
{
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

    public void SendActionsEvent(string name, string action, int int1, int int2, int int3, string str1, string str2) =>
        Log(string.Create(CultureInfo.InvariantCulture, $"{name} {action} {int1} {int2} {int3} {str1} {str2}"));

    public void SendBotEvent(string levelEventType, LevelData levelData, int movesCount) =>
        Log(string.Create(CultureInfo.InvariantCulture, $"level {levelEventType} {levelData.levelName} {levelData.levelKey} {movesCount}"));
}
