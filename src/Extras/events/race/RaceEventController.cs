using System.Globalization;
using analytics;
using core;
using daily.quests;
using engine.tasks;
using events.server;
using hud;
using leaderboards;
using level.kinds;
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
/// The regatta: five racers, whose boats move on with every won level. The first three get prizes. Further races follow until the event ends or the
/// player has won often enough.
/// </summary>
[Runs(ServerEventType.Race)]
public sealed partial class RaceEventController(RaceEventModel proto) : ServerEventControllerBase<RaceEventData, RaceEventModel>(proto),
    INotificatorStateProvider, IHudMTController, IOpenedByIcon, IPreloseRegularPointProvider, IHaveDailyItems, ICountPoints
{
    const int PaidPlaces = 3;

    /// <summary>The windows that can be queued.</summary>
    static readonly Priority[] WaitingWindows = [Priority.RaceStart, Priority.RaceMain, Priority.RaceFinish];

    static readonly Window[] Windows = [Window.RaceEventStartWindow, Window.RaceEventMainWindow, Window.RaceEventCompletedWindow];

    /// <summary>Whether a level has moved the boat, and the icon has not shown it yet.</summary>
    bool _hasProgress;

    bool _bubblesChosen;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    /// <summary>Whether the player can start a race.</summary>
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

    /// <summary>Loads the positions from the server, and checks whether the race is decided.</summary>
    public async Task GetLeaderboard()
    {
        if (Data.raceState == RaceState.Race)
        {
            await SendScores();
            var board = await Requests.GetEventLeaderboard(Data.ServerName, Data.SessionId);
            _isFinal = CheckEventEnd() && board.IsSound();
            if (board.IsSound()) Data.EventBoard = board;
            else if (board != null) Events.ServerEventsLogger.LogWarn("The server returned an unusable board for the race");
        }
        if (Data.EventBoard != null) Data.players = Standings.Create(Data.EventBoard, Data.noInternetScores + Data.sentScores);
        CalcPositions();
        CheckState();
        if (!_bubblesChosen) CheckNotifBubble();
    }

    public override void CatchUp()
    {
        // After the end, the result is requested again.
        _isResultRequested = false;
        if (!CheckEventEnd()) GetLeaderboard().Forget();
    }

    async Task ICountPoints.AddPoints(int points)
    {
        Data.receivedAnyScore = true;
        await AddScores(points);
        await GetLeaderboard();
    }

    /// <summary>Starts the next race, against other players. Returns false if the server cannot be reached.</summary>
    public async Task<bool> StartRace()
    {
        if (!IsWaiting || !await Requests.ResetEvent(Data.ServerName, Data.SessionId)) return false;
        if (Data.raceState is RaceState.WaitingWon or RaceState.WaitingLose) SendNotification("out");
        Data.ForgetScores();
        (Data.players, Data.lastShownPlayers, Data.guiWidgetPlayers, Data.EventBoard) = ([], [], [], null);
        Data.userMaxPlace = Data.iconPos = 0;
        Data.raceFinish = Data.openStateShown = false;
        // Players can also start a race next to the window before a level, without the invitation.
        ForgetWindows();
        ChangeState(RaceState.Race);
        SendNotification("go");
        GiveStartReward();
        return true;
    }

    public bool CanCollect(int count, long time) => !Data.IsFakeEnd && GetRemainingTime() >= time;

    public LeaderboardEventReward? GetReward(int place) => Proto.rewards.Find(reward => reward.Contains(place));

    public void OpenByIcon()
    {
        SendStatistic("race", "icon");
        // In the window of a lost level, nothing else checks whether the race is over.
        if (CheckEventEnd()) Update();
        if (IsCurrent) Open(beforeLevel: false);
    }

    /// <summary>Opens the window for the current state of the race.</summary>
    /// <param name="beforeLevel">Whether the player was about to play. The window before the level then opens again afterwards.</param>
    public void Open(bool beforeLevel)
    {
        var window = IsWaiting ? Window.RaceEventStartWindow
            : Data.raceState == RaceState.TimesUp && (beforeLevel || Data.players.Count == 0) ? Window.RaceEventCompletedWindow
            : Window.RaceEventMainWindow;
        Views.Show(window, withHideCurrent: beforeLevel, leadsTo: beforeLevel ? Views.GetCurrentWindow() : Window.Empty);
    }

    /// <summary>Includes the state of the race.</summary>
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
        else if (CheckEventEnd()) _isResultRequested = false;
        else if (ViewManager.IsSceneIsMeta(scene)) ShowNews().Forget();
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
        else if (IsWaiting && Views.PreviousScene == Scene.Match3 && !_bubblesChosen) CheckNotifBubble();
        // The player may have closed the game before they saw the defeat.
        if (IsCurrent && Data.raceState == RaceState.Lose) ShowLater(Priority.RaceMain, Window.RaceEventMainWindow);
    }

    /// <summary>Sorts the racers. In a tie, the player is ahead, except at the finish, where those who arrived earlier stay ahead.</summary>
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

    /// <summary>Updates the state of the race. The player finishes in the best place that was free when they were last seen on the way.</summary>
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
        // Otherwise the player would start a level for a race that is already lost.
        if (state == RaceState.Lose && !CheckEventEnd() && Views.IsShowing(LevelKind.Current.StartWindow)) Open(beforeLevel: true);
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

    static void ShowStart(object? _) => Views.Show(Window.RaceEventStartWindow);

    /// <param name="isUnasked">Whether the window opens without an action of the player, and counts towards the limit for such windows.</param>
    static void ShowLater(Priority priority, Window window, bool isUnasked = false) =>
        ActionSystemController.AddAction(priority, _ => Views.Show(window), blockByLimit: isUnasked, canInvokeWithoutDelay: true);
}
