/*
 * Numbers, times and completes the events of a run. ApplicationStart resets the state, and until
 * SendInstallOrEnter sets _player, Send keeps events in Waiting. From then on, events go straight
 * to Complete, which fills and logs them. The lock on Waiting guards the handover between these
 * two phases. After Dispose cancels _end, Complete drops whatever still arrives.
 */
using System.Diagnostics;
using core;
using engine;
using engine.tasks;
using model.user;
using server;

namespace analytics;

/// <summary>
/// Reports what the player and the game do. Nobody has to wait or to ask whether it works. What happens before the player is
/// known is kept until then.
/// </summary>
public static partial class StatisticController
{
    const int SecondsBetweenHeartbeats = 15, AwayForNewSession = 60_000;

    static readonly CustomDebug.Logger Logger = CustomDebug.RegisterLogger("statistic_logger");
    static readonly List<BaseStatisticEvent> Waiting = [];
    static Stopwatch _sessionTime = Stopwatch.StartNew();
    static CancellationTokenSource _end = new();
    static ProjectStatisticController? _player;
    static int _eventIndex;
    /// <summary>
    /// Server time in milliseconds at which the focus was lost, or 0 while the player is not away.
    /// </summary>
    static long _focusLostAt;

    static UserData User => BaseController.SystemController.User;

    /// <summary>The time of the events counts from here.</summary>
    public static void ApplicationStart()
    {
        _sessionTime = Stopwatch.StartNew();
        _end = new CancellationTokenSource();
        _player = null;
        (_eventIndex, _focusLostAt) = (0, 0);
        lock (Waiting) Waiting.Clear();
    }

    /// <summary>The player has come to the first scene. Called once in a run.</summary>
    public static void SendInstallOrEnter()
    {
        var player = new ProjectStatisticController();
        BaseStatisticEvent[] waiting;
        // Copying the list and setting the player happen under one lock. An event sent at the same
        // moment is therefore either in the copy or already sees the player, and is not left
        // behind in the list.
        lock (Waiting)
        {
            waiting = [.. Waiting];
            Waiting.Clear();
            _player = player;
        }
        // Raised before the enter event is sent, so that its number includes this run.
        User.statisticData.EnterCount++;
        player.BeginSession();
        // Zero means that no installation has been recorded, so the install event is sent only
        // once for this user data.
        if (User.statisticData.installTime == 0)
        {
            User.statisticData.installTime = ProjectStatisticController.Now;
            Send(new StatisticEventInstall());
        }
        SendEnter();
        // Kept events are completed after install and enter but hold their earlier numbers. If
        // three were waiting as 0 to 2, install gets 3 and enter gets 4.
        foreach (var one in waiting) Complete(player, one);
        UpdateLastActivityTime(_end.Token).Forget();
    }

    /// <summary>Who comes back after a while begins a new session.</summary>
    public static void ApplicationFocusChanged(bool hasFocus)
    {
        if (_player == null) return;
        long now = ServerController.GetServerTimeInMilliseconds().ServerTime;
        // An absence of 59,999 milliseconds continues the session, and one of 60,000 begins a new
        // one. EnterCount is not raised here, so the enter event repeats the number of this run.
        if (hasFocus && _focusLostAt > 0 && now - _focusLostAt >= AwayForNewSession)
        {
            _sessionTime = Stopwatch.StartNew();
            _player.BeginSession();
            SendEnter();
        }
        _focusLostAt = hasFocus ? 0 : now;
    }

    /// <summary>Nothing is reported any more.</summary>
    public static Task Dispose()
    {
        _end.Cancel();
        return Task.CompletedTask;
    }

    static void SendEnter() => Send(new StatisticEventEnter
    {
        enter_number = User.statisticData.EnterCount,
        device_locale = BaseController.SystemController.LocaleController.GetLanguageByCode(Engine.Current.Application.SystemLanguage) ?? "Unknown",
        sound_state = User.isActiveSFX ? 1 : 0,
        music_state = User.isActiveMusic ? 1 : 0,
        loading_duration = _sessionTime.ElapsedMilliseconds,
        game_locale = BaseController.SystemController.LocaleController.CurrentLanguage,
    });

    static async Task UpdateLastActivityTime(CancellationToken end)
    {
        // The loop has no exit of its own and depends on the wait reacting to the token. The first
        // time is written after 15 seconds, not at once.
        while (true)
        {
            await Wait.Seconds(SecondsBetweenHeartbeats, end);
            User.statisticData.lastActivityTime = ProjectStatisticController.Now;
        }
    }

    static void Send(BaseStatisticEvent one)
    {
        // Increment returns the new value, so subtracting one makes the first event number 0. It
        // is atomic because the number is taken outside the lock.
        one.event_index = Interlocked.Increment(ref _eventIndex) - 1;
        // Measured when the event happens, not when a kept event is completed. The limit is
        // reached after just under 25 days.
        if (one is ExtendedStatisticEvent extended) extended.session_duration = Math.Min(_sessionTime.ElapsedMilliseconds, int.MaxValue);
        lock (Waiting)
        {
            if (_player == null)
            {
                Waiting.Add(one);
                return;
            }
        }
        // Outside the lock, so that filling and logging one event does not hold up others.
        Complete(_player, one);
    }

    static void Complete(ProjectStatisticController player, BaseStatisticEvent one)
    {
        if (_end.IsCancellationRequested) return;
        // A failure costs only this event. It is logged and not passed on, so reporting does not
        // interrupt the caller.
        try
        {
            player.Fill(one);
            Logger.LogTrace($"{one.EventType}: {one.GetPostData()}");
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The event '{one.EventType}' is lost");
        }
    }
}
