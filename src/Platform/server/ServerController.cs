using System.Net.NetworkInformation;
using core;
using engine;
using engine.tasks;

namespace server;

/// <summary>Knows whether the servers can be reached and what time it is there, and has the way to them.</summary>
public sealed class ServerController : BaseController, IGlobalUpdatable, IDisposable
{
    const float SecondsBetweenChecks = 5;

    /// <summary>Milliseconds by which clocks drift apart without anybody setting them.</summary>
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

    /// <summary>Called once, when the servers have been reached.</summary>
    public event Action? InternetReturn;

    /// <summary>True when they can be reached again.</summary>
    public event Action<bool>? InternetStateChanged;

    /// <summary>The clock ran ahead while the game was open, and is right again.</summary>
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

    /// <summary>The clocks go on in a configuration that was read anew.</summary>
    public void GlobalUpdate()
    {
        var now = GetServerTimeInMilliseconds();
        (SystemModel.LocalTime, SystemModel.ServerTime, SystemModel.ServerLocalTime, SystemModel.IsTimeSynchronized) =
            (now.LocalTime, now.ServerTime, now.ServerLocalTime, now.IsSync);
    }

    /// <summary>Keeps the clock in step with the server's from now on. Ends when it is right, or when no server can be heard.</summary>
    public async Task TrySyncTime()
    {
        await TimeSyncController.TrySync();
        GlobalUpdate();
    }

    /// <summary>The computer may have slept meanwhile.</summary>
    public void OnApplicationFocus() => TrySyncTime().Forget();

    /// <summary>Whether the servers could be reached when that was found out last; asks nobody.</summary>
    public bool CheckInternet() => !_noInternet;

    /// <summary>This computer has no network at all, which does not matter to servers that run on it.</summary>
    public static bool CheckInternetDisable() =>
        ServerAddresses.Current is { } servers && !new Uri(servers.Content).IsLoopback && !NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Finds out whether the servers can be reached.</summary>
    public async Task<bool> CheckInternetAsync()
    {
        await AskTime();
        return CheckInternet();
    }

    /// <summary>Ends what is under way to the servers.</summary>
    public void Dispose() => _requestController.Dispose();

    /// <summary>Sets the clock by the server's; false when it could not be heard, and the clock goes on by itself.</summary>
    internal async Task<bool> CheckServerTime()
    {
        int question = _times.Ask();
        var answer = await AskTime();
        if (!_times.IsNews(question)) return TimeSyncController.TimeSync;
        if (answer is not { } time) return false;
        bool ranAhead = _clock.Now - _clock.CheatOffset > time + MostDrift;
        _clock.Set(time);
        if (ranAhead) ClockPutRight.Tell();
        return true;
    }

    async Task WatchConnection()
    {
        while (true)
        {
            // The first time, too: the player waits for the game to start, not for this.
            await Wait.Seconds(SecondsBetweenChecks);
            bool wasOffline = _noInternet;
            await AskTime();
            if (!_noInternet) TellOfReturn();
            if (wasOffline != _noInternet) InternetStateChanged.Tell(!_noInternet);
        }
    }

    void TellOfReturn()
    {
        var waiting = InternetReturn;
        InternetReturn = null;
        waiting.Tell();
    }

    async Task<long?> AskTime()
    {
        if (ServerAddresses.Current is not { } servers) return null;
        int question = _connections.Ask();
        var (isOnline, time) = CheckInternetDisable() ? default : await _timeChecker.Ask(servers);
        if (_connections.IsNews(question)) _noInternet = !isOnline;
        return time;
    }
}
