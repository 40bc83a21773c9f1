/*
 * Supplies the autoplay controller with its surroundings. The nested host answers its questions
 * about version and data folder, writes its messages to the game's log and passes its events on to
 * the statistics controller.
 */
using analytics;
using core;
using engine;
using match3.model;
using match3.rules.autoplay;
using model.config;

namespace match3.control;

/// <summary>The games that test builds record, and the recorded games that they replay.</summary>
public static class GameRecords
{
    static readonly PerGame<AutoplayController> Running = new(static () => new AutoplayController(new Host()));

    public static AutoplayController Controller => Running.Value;

    sealed class Host : IAutoplayHost, IBotStatistics
    {
        // Bots use it from their own threads.
        readonly string _dataFolder = Engine.Current.Application.DataFolder;

        /// <summary>
        /// Read anew on each call, unlike the folder, which is stored when the host is created.
        /// </summary>
        public string BuildVersion => VersionOrigin.GetStringAppVersion();
        public string DataFolder => _dataFolder;
        public IBotStatistics Statistics => this;

        /// <summary>
        /// The namespace must stay, because inside this class the bare name Log means this method.
        /// </summary>
        public void Log(string message) => engine.Log.Info(message);
        public void Error(string message) => engine.Log.Error(message);

        public void SendActionsEvent(string name, string action, int int1, int int2, int int3, string str1, string str2) =>
            StatisticController.SendActionsEvent(name, action, int1, int2, int3, str1, str2);

        public void SendBotEvent(string levelEventType, LevelData levelData, int movesCount) =>
            StatisticController.SendBotEvent(levelEventType, levelData, movesCount);
    }
}
