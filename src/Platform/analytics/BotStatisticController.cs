using System.Threading.Channels;
using core;
using match3.model;

namespace analytics;

/// <summary>
/// Reports what bots do without a running game, all as one player who never progresses or spends anything. Callable from the threads of all
/// bots.
/// </summary>
public sealed class BotStatisticController
{
    const string BotId = "2799c58d-3015-4a10-a260-32df11399ee5";
    const int InOnePack = 10;

    readonly string _sessionKey = Guid.NewGuid().ToString();
    readonly Channel<BaseStatisticEvent> _events = Channel.CreateUnbounded<BaseStatisticEvent>();
    readonly Task _sending;
    int _eventIndex = -1, _lost;

    public BotStatisticController(StatisticServer server) => _sending = TaskFacade.Run(() => SendEvents(server));

    public void SendActionsEvent(string name, string action, int int1, int int2, int int3, string str1, string str2)
    {
        var report = new StatisticEventActions { name = name, action = action };
        (report.@int[0], report.@int[1], report.@int[2], report.str[0], report.str[1]) = (int1, int2, int3, str1, str2);
        Send(report);
    }

    /// <inheritdoc cref="StatisticController.SendBotEvent"/>
    public void SendBotEvent(string type, LevelData level, int moves)
    {
        var report = new StatisticEventLevel { action_type = type, level_name = level.levelName, level_key = level.levelKey };
        ProjectStatisticController.FillLevel(report, level);
        Send(report, moves);
    }

    /// <summary>Sends everything that is left when the bots have finished.</summary>
    /// <returns>Number of events that the server did not accept.</returns>
    public async Task<int> Finish()
    {
        _events.Writer.Complete();
        await _sending;
        return _lost;
    }

    void Send(ExtendedStatisticEvent one, int moves = 0)
    {
        one.user_id = BotId;
        one.session_key = _sessionKey;
        one.pst_time = one.local_time = ProjectStatisticController.Now;
        one.device_time = ProjectStatisticController.DeviceTime;
        one.app_version = VersionOrigin.GetIntAppVersion();
        one.event_index = Interlocked.Increment(ref _eventIndex);
        one.infinite_lives = moves;
        (one.level_thread, one.lives, one.hard, one.multiplier) = ("main", 5, 300, 1);
        (one.booster_, one.start_booster_) = ([3, 3, 3], [3, 3, 3]);
        _events.Writer.TryWrite(one);
    }

    async Task SendEvents(StatisticServer server)
    {
        bool isThere = true;
        var pack = new List<DataBaseResult>(InOnePack);
        while (await _events.Reader.WaitToReadAsync())
        {
            pack.Clear();
            while (pack.Count < InOnePack && _events.Reader.TryRead(out var one)) pack.Add(new DataBaseResult(0, one.EventType, one.GetPostData()));
            // After a failure, the rest is not sent: each attempt would take seconds, and there are thousands of events.
            bool? isTaken = isThere ? await server.SendPack(pack, CancellationToken.None) : null;
            isThere = isTaken != null;
            if (isTaken != true) _lost += pack.Count;
        }
    }
}
