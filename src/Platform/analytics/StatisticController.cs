using System.Diagnostics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.user;
using server;

namespace analytics;

/// <summary>Reports what the player and the game do. Calls never wait, and never fail. Events before the player is known are kept until then.</summary>
public static partial class StatisticController
{
    const int SecondsBetweenHeartbeats = 15, SecondsBeforeConsent = 5, AwayForNewSession = 60_000;

    static readonly CustomDebug.Logger Logger = CustomDebug.RegisterLogger("statistic_logger");
    static readonly Lazy<StatisticServer> Server = new(static () => new StatisticServer(new SocketsHttpHandler { Proxy = new TestersProxy() }));
    static readonly PerGame<Run> Running = new(static () => new Run());

    static Run Now => Running.Value;
    static UserData User => BaseController.SystemController.User;

    /// <summary>Starts the clock for the times of events.</summary>
    public static void ApplicationStart() => Running.Value = new Run();

    /// <summary>Whether the player has come to the game for the first time in this run.</summary>
    public static bool IsInstall => Now.NewPlayer != null && Now.NewPlayer == User.statisticData;

    /// <summary>Reports once per run that the player has come, as soon as they are known.</summary>
    public static void SendInstallOrEnter()
    {
        if (Now.Sender != null) return;
        BaseStatisticEvent[] waiting;
        lock (Now.Waiting)
        {
            waiting = [.. Now.Waiting];
            Now.Waiting.Clear();
            Now.Sender = new StatisticSender(Server.Value, Path.Combine(Engine.Current.Application.DataFolder, "database.bytes"));
        }
        User.statisticData.EnterCount++;
        Now.Player.BeginSession();
        if (User.statisticData.installTime == 0)
        {
            User.statisticData.installTime = ProjectStatisticController.Now;
            Now.NewPlayer = User.statisticData;
            Send(new StatisticEventInstall());
        }
        SendEnter();
        foreach (var one in waiting) Complete(one);
    }

    /// <summary>
    /// Keeps noting when the player was last active. Starts with the first scene, because until then the game looks at how long they were away.
    /// </summary>
    public static void SendOnline() => UpdateLastActivityTime(Now.End.Token).Forget();

    /// <summary>Starts a new session if the player returns after a while.</summary>
    public static void ApplicationFocusChanged(bool hasFocus)
    {
        if (Now.Sender == null) return;
        long now = ServerController.GetServerTimeInMilliseconds().ServerTime;
        if (hasFocus && Now.FocusLostAt > 0 && now - Now.FocusLostAt >= AwayForNewSession)
        {
            Now.SessionTime = Stopwatch.StartNew();
            Now.Player.BeginSession();
            SendEnter();
        }
        Now.FocusLostAt = hasFocus ? 0 : now;
    }

    /// <summary>
    /// Reports an action before the player has agreed to the terms. It contains no personal data, and is lost if the server cannot be reached.
    /// </summary>
    public static void SendGdprEvent(string actionName, string actionType, int version) => SendWithoutPlayer(new StatisticEventActions
    {
        user_id = ProjectStatisticController.NoKey, session_key = ProjectStatisticController.NoKey,
        device_time = ProjectStatisticController.DeviceTime, name = actionName, action = actionType, app_version = version,
    }, Now.End.Token).Forget();

    /// <summary>Asks the server to delete the player's data. Returns true once it has confirmed.</summary>
    public static async Task<bool> SendDeleteUserEventAsync()
    {
        if (Now.Sender is not { } sender) return false;
        // Any event that arrived after the request would stay on the server.
        await sender.Pause();
        // No other service leads to the player's account from another computer.
        bool isSignedOut = User.userProfile.ServicesData.HasLeft(ServiceType.Facebook);
        if (await SendAtOnce(new StatisticEventDeleteUser { signed_out = isSignedOut ? 1 : 0 })) return true;
        sender.Continue();
        return false;
    }

    /// <summary>Sends a message of the player to the developers. Returns true once the server has it.</summary>
    /// <param name="type">report or feedback.</param>
    public static Task<bool> SendMessage(string type, string message) => SendAtOnce(new StatisticEventMessage(type) { message = message });

    /// <summary>Deletes all unsent events together with the player's data.</summary>
    public static void Forget()
    {
        Now.End.Cancel();
        Now.Sender?.Forget();
    }

    /// <summary>Stops reporting. Completes when everything reported so far is stored.</summary>
    public static async Task Dispose()
    {
        await Now.End.CancelAsync();
        if (Now.Sender != null) await Now.Sender.Disconnect();
    }

    static async Task<bool> SendAtOnce(BaseStatisticEvent one)
    {
        if (Now.Sender == null) return false;
        Now.Player.Fill(one);
        return await ServerExchange.Run(() => Server.Value.Send(one.EventType, one.GetPostData(), Now.End.Token)) == true;
    }

    static async Task SendWithoutPlayer(BaseStatisticEvent one, CancellationToken end)
    {
        // Delayed so that it does not slow down the start.
        await Wait.Seconds(SecondsBeforeConsent, end);
        await ServerExchange.Run(() => Server.Value.Send(one.EventType, one.GetPostData(), end));
    }

    static void SendEnter() => Send(new StatisticEventEnter
    {
        enter_number = User.statisticData.EnterCount,
        device_locale = DeviceLanguage.Name,
        sound_state = User.isActiveSFX ? 1 : 0,
        music_state = User.isActiveMusic ? 1 : 0,
        loading_duration = Now.SessionTime.ElapsedMilliseconds,
        game_locale = BaseController.SystemController.LocaleController.CurrentLanguage,
    });

    static async Task UpdateLastActivityTime(CancellationToken end)
    {
        while (true)
        {
            await TaskFacade.Delay(TimeSpan.FromSeconds(SecondsBetweenHeartbeats), end);
            User.statisticData.lastActivityTime = ProjectStatisticController.Now;
        }
    }

    static void Send(BaseStatisticEvent one)
    {
        one.event_index = Interlocked.Increment(ref Now.EventIndex) - 1;
        if (one is ExtendedStatisticEvent extended) extended.session_duration = Math.Min(Now.SessionTime.ElapsedMilliseconds, int.MaxValue);
        lock (Now.Waiting)
        {
            if (Now.Sender == null)
            {
                Now.Waiting.Add(one);
                return;
            }
        }
        Complete(one);
    }

    static async Task Validate(StatisticEventValidatePurchase purchase)
    {
        string json = purchase.GetJson();
        bool isValid = await ServerExchange.Run(() => Server.Value.Validate(json, Now.End.Token));
        Logger.LogInfo($"The purchase of {purchase.goods_id} {(isValid ? "is" : "could not be")} confirmed");
        if (isValid) Milestones.Report(follower => follower.OnPurchaseConfirmed(purchase.value, purchase.currency, purchase.goods_id));
    }

    static void Complete(BaseStatisticEvent one)
    {
        if (Now.End.IsCancellationRequested) return;
        try
        {
            Now.Player.Fill(one);
            if (one is StatisticEventValidatePurchase purchase) Validate(purchase).Forget();
            else Now.Sender!.Execute(one);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The event '{one.EventType}' is lost");
        }
    }

    /// <summary>The state of the reports in one run of the game.</summary>
    sealed class Run
    {
        public int EventIndex;

        /// <summary>Events from before the player is known.</summary>
        public List<BaseStatisticEvent> Waiting { get; } = [];
        public CancellationTokenSource End { get; } = new();
        public ProjectStatisticController Player { get; } = new();
        public Stopwatch SessionTime { get; set; } = Stopwatch.StartNew();
        public StatisticSender? Sender { get; set; }
        public UserStatisticData? NewPlayer { get; set; }
        public long FocusLostAt { get; set; }
    }
}
