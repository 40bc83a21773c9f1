using System.Globalization;
using analytics;
using core;
using daily.quests;
using engine.tasks;
using events.server;
using hud;
using leaderboards;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using settings;
using views;
using views.kit.badges;

namespace events.race;

/// <summary>
/// The regatta: five racers, and every level that one of them wins brings his boat nearer to the finish. The first three are paid. Then
/// the next race can begin, until the event is over or the player has won often enough.
/// </summary>
[Runs(ServerEventType.Race)]
public sealed partial class RaceEventController(RaceEventModel proto) : ServerEventControllerBase<RaceEventData, RaceEventModel>(proto),
    INotificatorStateProvider, IHudMTController, IOpenedByIcon, IPreloseRegularPointProvider, IHaveDailyItems, ICountPoints
{
    const int PaidPlaces = 3;

    /// <summary>Those of the windows that wait for their turn to open.</summary>
    static readonly Priority[] WaitingWindows = [Priority.RaceStart, Priority.RaceMain, Priority.RaceFinish];

    static readonly Window[] Windows = [Window.RaceEventStartWindow, Window.RaceEventMainWindow, Window.RaceEventCompletedWindow];

    /// <summary>A level has brought the boat forward, and the icon has not shown it.</summary>
    bool _hasProgress;

    bool _bubblesChosen;

    /// <summary>The time ran out during a race, and the last points of the others were asked for.</summary>
    bool _isEndChecked;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    /// <summary>The player may begin a race.</summary>
    public bool IsWaiting => Data.raceState is RaceState.Waiting or RaceState.WaitingWon or RaceState.WaitingLose;

    public DailyQuestType ItemsQuest => DailyQuestType.GetRaceItems;

    public LeaderboardPlayer? User => Data.players.Find(static racer => racer.God);

    static ViewManager Views => SystemController.ViewManager;

    public override void Init()
    {
        base.Init();
        SceneShown(Views.CurrentScene);
    }

    public override void Dispose()
    {
        base.Dispose();
        ForgetWindows();
    }

    /// <summary>Hears from the server where everybody is, and finds out whether the race is decided.</summary>
    public async Task GetLeaderboard()
    {
        if (Data.raceState == RaceState.Race)
        {
            await SendScores();
            var board = await Requests.GetEventLeaderboard(Data.ServerName, Data.SessionId);
            if (board.IsSound()) Data.EventBoard = board;
            else if (board != null) Events.ServerEventsLogger.LogWarn("The server's board of the race is none");
        }
        if (Data.EventBoard != null) Data.players = Standings.Create(Data.EventBoard, Data.noInternetScores + Data.sentScores);
        CalcPositions();
        CheckState();
        if (!_bubblesChosen) CheckNotifBubble();
    }

    async Task ICountPoints.AddPoints(int points)
    {
        Data.receivedAnyScore = true;
        await AddScores(points);
        await GetLeaderboard();
    }

    /// <summary>The next race begins, against others. False when the server cannot be reached.</summary>
    public async Task<bool> StartRace()
    {
        if (!IsWaiting || !await Requests.ResetEvent(Data.ServerName, Data.SessionId)) return false;
        if (Data.raceState is RaceState.WaitingWon or RaceState.WaitingLose) SendNotification("out");
        Data.ForgetScores();
        (Data.players, Data.lastShownPlayers, Data.guiWidgetPlayers, Data.EventBoard) = ([], [], [], null);
        Data.userMaxPlace = Data.iconPos = 0;
        Data.raceFinish = Data.openStateShown = false;
        ChangeState(RaceState.Race);
        SendNotification("go");
        GiveStartReward();
        return true;
    }

    /// <summary>The race is settled: the player has taken his prize, or seen that there is none.</summary>
    public void Settle()
    {
        if (Data.raceState == RaceState.Race && CheckEventEnd())
        {
            ChangeState(RaceState.TimesUp);
            ShowNextWindow();
            return;
        }
        if (Data.raceState is not (RaceState.Reward or RaceState.Lose)) return;
        bool hasWon = Data.raceState == RaceState.Reward;
        SendStatistic("race", hasWon ? "reward" : "lose");
        CountResult(hasWon && Data.userMaxPlace == 0);
        Data.completeCount++;
        (Data.raceFinish, Data.previousPosition) = (true, Data.userMaxPlace);
        if (hasWon) Data.winCount++;
        Data.IsFakeEnd = Data.winCount >= Proto.maxWinCount;
        if (Data.IsFakeEnd) ForgetWindows();
        // The prize and the end of the race are saved together: neither comes without the other.
        ChangeState(CheckEventEnd() ? RaceState.TimesUp : hasWon ? RaceState.WaitingWon : RaceState.WaitingLose);
        if (hasWon)
        {
            SendNotification("claim");
            GiveReward(Data.previousPosition);
        }
        ShowNextWindow();
    }

    /// <summary>The event is over for the player, unless it only waits for its end.</summary>
    public void Finish()
    {
        ActionSystemController.RemoveAction(Priority.RaceFinish);
        if (!Data.IsFakeEnd || CheckEventEnd()) CompleteEvent();
    }

    public bool CanCollect(int count, long time) => !Data.IsFakeEnd && GetRemainingTime() >= time;

    public LeaderboardEventReward? GetReward(int place) => Proto.rewards.Find(reward => reward.Contains(place));

    public void OpenByIcon()
    {
        SendStatistic("race", "icon");
        // Beside a lost level nobody else finds out that the race is over.
        if (CheckEventEnd()) Update();
        if (IsCurrent) Open(beforeLevel: false);
    }

    /// <summary>Opens the window that suits how the race stands.</summary>
    /// <param name="beforeLevel">The player was about to play. The window before the level comes back afterwards.</param>
    public void Open(bool beforeLevel)
    {
        var window = IsWaiting ? Window.RaceEventStartWindow
            : Data.raceState == RaceState.TimesUp && Data.players.Count == 0 ? Window.RaceEventCompletedWindow
            : Window.RaceEventMainWindow;
        Views.Show(window, withHideCurrent: beforeLevel, leadsTo: beforeLevel ? Views.GetCurrentWindow() : Window.Empty);
    }

    /// <summary>Tells how the race stands, too.</summary>
    public void SendStatistic(string name, string action, int value = 0) => StatisticController.SendActionsEvent(
        name, action, User?.Score ?? 0, User?.Position + 1 ?? 0, unchecked((int)GetRemainingTime()), Proto.maxScore, value,
        unchecked((int)((Proto.EndTime - Proto.StartTimestamp) / 1000)), Data.completeCount, Data.ServerName, "", "",
        Data.BotComplexity.ToString(CultureInfo.InvariantCulture), Data.SessionId);

    protected override RaceEventData NewDataCreator(RaceEventModel model) => new(model);

    protected override void SceneShown(Scene scene)
    {
        if (Data.IsFakeEnd) return;
        if (scene == Scene.Match3)
        {
            Data.lastShownPlayers = [.. Data.players];
            _hasProgress = _bubblesChosen = false;
        }
        else if (ViewManager.IsSceneIsMeta(scene)) ShowNews().Forget();
    }

    protected override void Update()
    {
        if (!CheckEventEnd()) return;
        if (IsWaiting)
        {
            SendStatistic("race", "times_up");
            ChangeState(RaceState.TimesUp);
        }
        if (Array.Exists(Windows, Views.IsVisited)) return;
        // A player who never took part, or has taken all his prizes, is not told.
        if (!Data.receivedAnyScore || Data.IsFakeEnd) CompleteEvent();
        else if (Data.raceState == RaceState.Race && !_isEndChecked)
        {
            _isEndChecked = true;
            ShowNews().Forget();
        }
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause() || CheckEventEnd() || Data.raceState != RaceState.Race || SystemController.User.LevelData == null) return;
        Data.receivedAnyScore = _hasProgress = true;
        AddScores(1).Forget();
        EventAggregator.Invoke(new DailyItemsCollected(ItemsQuest, 1));
        SendStatistic("race", "fill", 1);
    }

    async Task ShowNews()
    {
        if (Data is { raceState: RaceState.Waiting, startWindowShown: false } && IsOnline) Invite(Priority.RaceStart, ShowStart);
        if (Data.raceState == RaceState.Race) await GetLeaderboard();
        else if (IsWaiting && Views.PreviousScene == Scene.Match3 && !CheckEventEnd() && !_bubblesChosen) CheckNotifBubble();
        if (!CheckEventEnd() || !IsCurrent) return;
        if (Data.raceState == RaceState.Reward) ShowLater(Priority.RaceMain, Window.RaceEventMainWindow);
        else if (Data.raceState is RaceState.TimesUp or RaceState.Race && IsOnline)
        {
            if (Data.raceState == RaceState.Race) EventTimesUpWindowController.Announce(LocalizationManager.GetTranslation("race_title"), Proto.Id);
            CompleteEvent();
        }
    }

    /// <summary>In a tie the player is ahead, but at the finish he is behind those who were there before him.</summary>
    void CalcPositions()
    {
        Data.players = [.. Data.players.OrderByDescending(static racer => racer.Score).ThenByDescending(static racer => racer.God)];
        if (User is { } user && user.Score >= Proto.maxScore)
        {
            Data.players.Remove(user);
            Data.players.Insert(Math.Min(Data.userMaxPlace, Data.players.Count), user);
        }
        foreach (var (place, racer) in Data.players.Index()) racer.Position = racer.Index = place;
        Data.userPlayer = User;
    }

    /// <summary>The player's place is what was still to be had when he was last seen on his way.</summary>
    void CheckState()
    {
        if (Data.raceState != RaceState.Race || User is not { } user) return;
        int arrived = Data.players.Count(racer => !racer.God && racer.Score >= Proto.maxScore);
        if (user.Score >= Proto.maxScore) Decide(RaceState.Reward);
        else if (arrived >= PaidPlaces) Decide(RaceState.Lose);
        else Data.userMaxPlace = arrived;
    }

    void Decide(RaceState state)
    {
        ChangeState(state);
        BaseEventsController.TellIconsChanged();
        // A player who is about to play would otherwise do so for a race that is lost.
        if (state == RaceState.Lose && Views.IsShowing(Window.StartMatch3Level)) Open(beforeLevel: true);
        else if (!Views.IsShowing(Window.RaceEventMainWindow)) ShowLater(Priority.RaceMain, Window.RaceEventMainWindow, isUnasked: true);
    }

    void ChangeState(RaceState state)
    {
        if (state == RaceState.Reward) SendNotification("win");
        Events.ServerEventsLogger.LogInfo($"race state: {state}");
        Data.raceState = state;
        SaveData();
    }

    static void ForgetWindows()
    {
        foreach (var priority in WaitingWindows) ActionSystemController.RemoveAction(priority);
    }

    static void SendNotification(string state) => Features.Get<NotificationController>().SendPostEvent("race", ("State", state));

    void ShowNextWindow()
    {
        if (CheckEventEnd() || Data.IsFakeEnd) ShowLater(Priority.RaceFinish, Window.RaceEventCompletedWindow);
        else Invite(Priority.RaceStart, ShowStart, blockByLimit: false);
    }

    static void ShowStart(object? _) => Views.Show(Window.RaceEventStartWindow);

    /// <param name="isUnasked">The player has done nothing for it: it counts among the few windows that may open by themselves.</param>
    static void ShowLater(Priority priority, Window window, bool isUnasked = false) =>
        ActionSystemController.AddAction(priority, _ => Views.Show(window), blockByLimit: isUnasked, canInvokeWithoutDelay: true);
}
