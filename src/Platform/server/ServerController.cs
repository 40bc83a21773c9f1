using System.Net.NetworkInformation;
using core;
using engine;
using engine.tasks;

namespace server;

/// <summary>Keeps track of the connection to the servers and of their time, and provides access to them.</summary>
public sealed class ServerController : BaseController, IGlobalUpdatable, IDisposable
{
    const float SecondsBetweenChecks = 5;

    /// <summary>Maximum difference in milliseconds that clocks can develop on their own.</summary>
    const long MostDrift = TimeUtility.MillisecondsInHour;

    readonly ServerClock _clock = new();
    readonly TimeChecker _timeChecker = new();
    readonly RequestController _requestController;
    readonly AnswerOrder _connections = new(), _times = new();
    bool _noInternet;

    public ServerController()
    {
        _requestController = new RequestController(this);
        TimeSyncController = new TimeSyncController(this);
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
        WatchConnection().Forget();
    }

    /// <summary>Raised once when the servers have been reached; listeners are then removed.</summary>
    public event Action? InternetReturn;

    /// <summary>Raised with true when the servers can be reached again.</summary>
    public event Action<bool>? InternetStateChanged;

    /// <summary>Raised when a clock that was ahead has been corrected while the game was open.</summary>
    public event Action? ClockPutRight;

    public static RequestController RequestController => SystemController.ServerController._requestController;
    public TimeSyncController TimeSyncController { get; }

    /// <summary>Milliseconds.</summary>
    public static UserTimeSync GetServerTimeInMilliseconds()
    {
        var server = SystemController.ServerController;
        long time = server._clock.Now;
        return new UserTimeSync(time, time + server.TimeSyncController.TimeZoneOffset,
            DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() + server._clock.CheatOffset, server.TimeSyncController.TimeSync);
    }

    public static UserTimeSync GetServerTimeInSeconds()
    {
        var now = GetServerTimeInMilliseconds();
        return new UserTimeSync(now.ServerTime / 1000, now.ServerLocalTime / 1000, now.LocalTime / 1000, now.IsSync);
    }

    public void UpdateCheatOffset() => _clock.UpdateCheatOffset();

    /// <summary>Keeps the clocks up to date even if the configuration has been reloaded.</summary>
    public void GlobalUpdate()
    {
        var now = GetServerTimeInMilliseconds();
        (SystemModel.LocalTime, SystemModel.ServerTime, SystemModel.ServerLocalTime, SystemModel.IsTimeSynchronized) =
            (now.LocalTime, now.ServerTime, now.ServerLocalTime, now.IsSync);
    }

    /// <summary>Synchronises the clock from now on. Completes when it is correct, or when no server can be reached.</summary>
    public async Task TrySyncTime()
    {
        await TimeSyncController.TrySync();
        GlobalUpdate();
    }

    /// <summary>Synchronises the clock again, because the computer may have been asleep.</summary>
    public void OnApplicationFocus() => TrySyncTime().Forget();

    /// <summary>Returns the result of the last check, without a request.</summary>
    public bool CheckInternet() => !_noInternet;

    /// <summary>Whether this computer has no network. That does not matter if the servers run on it.</summary>
    public static bool CheckInternetDisable() =>
        ServerAddresses.Current is { } servers && !new Uri(servers.Content).IsLoopback && !NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Checks whether the servers can be reached.</summary>
    public async Task<bool> CheckInternetAsync()
    {
        await AskTime();
        return CheckInternet();
    }

    /// <summary>Cancels running requests.</summary>
    public void Dispose() => _requestController.Dispose();

    /// <summary>Synchronises the clock with the server. Returns false if the server cannot be reached; the clock then continues on its own.</summary>
    internal async Task<bool> CheckServerTime()
    {
        int question = _times.Ask();
        var answer = await AskTime();
        if (!_times.IsNews(question)) return TimeSyncController.TimeSync;
        if (answer is not { } time) return false;
        SetClock(time);
        return true;
    }

    void SetClock(long time)
    {
        bool ranAhead = _clock.Now - _clock.CheatOffset > time + MostDrift;
        _clock.Set(time);
        if (ranAhead) ClockPutRight.Tell();
    }

    async Task WatchConnection()
    {
        while (true)
        {
            // Delayed the first time, too, so that it does not slow down the start.
            await Wait.Seconds(SecondsBetweenChecks);
            await AskTime();
        }
    }

    /// <summary>Remembers the result of a check, and reports a change, no matter which part of the game has checked.</summary>
    void Follow(bool isOnline)
    {
        bool isChanged = _noInternet == isOnline;
        _noInternet = !isOnline;
        if (isOnline)
        {
            var waiting = InternetReturn;
            InternetReturn = null;
            waiting.Tell();
        }
        if (isChanged) InternetStateChanged.Tell(isOnline);
    }

    async Task<long?> AskTime()
    {
        if (ServerAddresses.Current is not { } servers) return null;
        int question = _connections.Ask();
        var (isOnline, time) = CheckInternetDisable() ? default : await _timeChecker.Ask(servers);
        if (time is { } known && !_clock.IsKnown)
        {
            // As soon as features can reach the server, they decide which events are over. The computer's clock may be wrong.
            SetClock(known);
            GlobalUpdate();
        }
        if (_connections.IsNews(question)) Follow(isOnline);
        return time;
    }
}
