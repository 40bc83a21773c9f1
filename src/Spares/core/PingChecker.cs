using analytics;
using core;
using engine.tasks;

namespace spares.core;

/// <summary>
/// Helps to find the causes of delays: reports every second that the game is running, and when its main thread was blocked. Only started when such a
/// problem is being investigated.
/// </summary>
/// <param name="waiting">The kinds of events that have not been sent yet.</param>
public sealed class PingChecker(StatisticServer server, Func<IEnumerable<string>> waiting, TimeProvider time) : IGlobalUpdatable
{
    static readonly TimeSpan Interval = TimeSpan.FromSeconds(1), LongestStandstill = TimeSpan.FromSeconds(3);

    long _lastFrame = time.GetUtcNow().UtcTicks;
    bool _isReported;

    public void Init()
    {
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
        AsyncHelper.Run(Watch).Forget();
    }

    public void GlobalUpdate()
    {
        Volatile.Write(ref _lastFrame, time.GetUtcNow().UtcTicks);
        Volatile.Write(ref _isReported, false);
    }

    /// <summary>Each delay is reported once.</summary>
    public async Task Check(CancellationToken end)
    {
        await Send("ping", string.Join(',', waiting()), end);
        if (Volatile.Read(ref _isReported) || time.GetUtcNow().UtcTicks - Volatile.Read(ref _lastFrame) <= LongestStandstill.Ticks) return;
        Volatile.Write(ref _isReported, true);
        await Send("anr", "", end);
    }

    async Task Watch(CancellationToken end)
    {
        while (true)
        {
            await TaskFacade.Delay(Interval, end);
            await Check(end);
        }
    }

    Task Send(string name, string text, CancellationToken end)
    {
        var one = new StatisticEventActions
        {
            name = name, user_id = BaseController.SystemController.User?.statisticData.userId ?? ProjectStatisticController.NoKey,
            session_key = ProjectStatisticController.NoKey, app_version = VersionOrigin.GetIntAppVersion(), device_time = ProjectStatisticController.DeviceTime,
        };
        one.str[0] = text;
        return server.Send(one.EventType, one.GetPostData(), end);
    }
}
