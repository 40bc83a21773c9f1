using System.Diagnostics;
using core;
using engine;
using engine.tasks;
using model.user;
using server;

namespace analytics;

/// <summary>Reports what the player and the game do. Calls never wait, and never fail. Events before the player is known are kept until then.</summary>
public static partial class StatisticController
{
    const int SecondsBetweenHeartbeats = 15, SecondsBeforeConsent = 5, AwayForNewSession = 60_000;

    static readonly CustomDebug.Logger Logger = CustomDebug.RegisterLogger("statistic_logger");
    static readonly Lazy<StatisticServer> Server = new(static () => new StatisticServer(new SocketsHttpHandler { Proxy = new TestersProxy() }));
    static readonly List<BaseStatisticEvent> Waiting = [];
    static Stopwatch _sessionTime = Stopwatch.StartNew();
    static CancellationTokenSource _end = new();
    static ProjectStatisticController _player = new();
    static StatisticSender? _sender;
    static int _eventIndex;
    static long _focusLostAt;

    static UserData User => BaseController.SystemController.User;

    /// <summary>Starts the clock for the times of events.</summary>
    public static void ApplicationStart()
    {
        _sessionTime = Stopwatch.StartNew();
        _end = new CancellationTokenSource();
        (_player, _sender) = (new ProjectStatisticController(), null);
        (_eventIndex, _focusLostAt) = (0, 0);
        lock (Waiting) Waiting.Clear();
    }

    /// <summary>Called once per run when the player has reached the first scene.</summary>
    public static void SendInstallOrEnter()
    {
        BaseStatisticEvent[] waiting;
        lock (Waiting)
        {
            waiting = [.. Waiting];
            Waiting.Clear();
            _sender = new StatisticSender(Server.Value, Path.Combine(Engine.Current.Application.DataFolder, "database.bytes"));
        }
        User.statisticData.EnterCount++;
        _player.BeginSession();
        if (User.statisticData.installTime == 0)
        {
            User.statisticData.installTime = ProjectStatisticController.Now;
            Send(new StatisticEventInstall());
        }
        SendEnter();
        foreach (var one in waiting) Complete(one);
        UpdateLastActivityTime(_end.Token).Forget();
    }

    /// <summary>Starts a new session if the player returns after a while.</summary>
    public static void ApplicationFocusChanged(bool hasFocus)
    {
        if (_sender == null) return;
        long now = ServerController.GetServerTimeInMilliseconds().ServerTime;
        if (hasFocus && _focusLostAt > 0 && now - _focusLostAt >= AwayForNewSession)
        {
            _sessionTime = Stopwatch.StartNew();
            _player.BeginSession();
            SendEnter();
        }
        _focusLostAt = hasFocus ? 0 : now;
    }

    /// <summary>
    /// Reports an action before the player has agreed to the terms. It contains no personal data, and is lost if the server cannot be reached.
    /// </summary>
    public static void SendGdprEvent(string actionName, string actionType, int version) => SendWithoutPlayer(new StatisticEventActions
    {
        user_id = ProjectStatisticController.NoKey, session_key = ProjectStatisticController.NoKey,
        device_time = ProjectStatisticController.DeviceTime, name = actionName, action = actionType, app_version = version,
    }, _end.Token).Forget();

    /// <summary>Asks the server to delete the player's data. Returns true once it has confirmed.</summary>
    public static Task<bool> SendDeleteUserEventAsync() => SendAtOnce(new StatisticEventDeleteUser());

    /// <summary>Sends a message of the player to the developers. Returns true once the server has it.</summary>
    /// <param name="type">report or feedback.</param>
    public static Task<bool> SendMessage(string type, string message) => SendAtOnce(new StatisticEventMessage(type) { message = message });

    /// <summary>Deletes all unsent events together with the player's data.</summary>
    public static void Forget()
    {
        _end.Cancel();
        _sender?.Forget();
    }

    /// <summary>Stops reporting. Completes when everything reported so far is stored.</summary>
    public static async Task Dispose()
    {
        await _end.CancelAsync();
        if (_sender != null) await _sender.Disconnect();
    }

    static async Task<bool> SendAtOnce(BaseStatisticEvent one)
    {
        if (_sender == null) return false;
        _player.Fill(one);
        return await ServerExchange.Run(() => Server.Value.Send(one.EventType, one.GetPostData(), _end.Token)) == true;
    }

    static async Task SendWithoutPlayer(BaseStatisticEvent one, CancellationToken end)
    {
        // Delayed so that it does not slow down the start.
        await Wait.Seconds(SecondsBeforeConsent, end);
        await Task.Run(() => Server.Value.Send(one.EventType, one.GetPostData(), end), end);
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
        while (true)
        {
            // Uses real time, so that it also runs while the window is minimised.
            await Task.Delay(TimeSpan.FromSeconds(SecondsBetweenHeartbeats), end);
            User.statisticData.lastActivityTime = ProjectStatisticController.Now;
        }
    }

    static void Send(BaseStatisticEvent one)
    {
        one.event_index = Interlocked.Increment(ref _eventIndex) - 1;
        if (one is ExtendedStatisticEvent extended) extended.session_duration = Math.Min(_sessionTime.ElapsedMilliseconds, int.MaxValue);
        lock (Waiting)
        {
            if (_sender == null)
            {
                Waiting.Add(one);
                return;
            }
        }
        Complete(one);
    }

    static async Task Validate(StatisticEventValidatePurchase purchase)
    {
        string json = purchase.GetJson();
        bool isValid = await Task.Run(() => Server.Value.Validate(json, _end.Token));
        Logger.LogInfo($"The purchase of {purchase.goods_id} {(isValid ? "is" : "could not be")} confirmed");
        if (isValid) Milestones.Report(follower => follower.OnPurchaseConfirmed(purchase.value, purchase.currency, purchase.goods_id));
    }

    static void Complete(BaseStatisticEvent one)
    {
        if (_end.IsCancellationRequested) return;
        try
        {
            _player.Fill(one);
            if (one is StatisticEventValidatePurchase purchase) Validate(purchase).Forget();
            else _sender!.Execute(one);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The event '{one.EventType}' is lost");
        }
    }
}
