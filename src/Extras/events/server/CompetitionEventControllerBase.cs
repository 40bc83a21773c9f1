using System.Globalization;
using analytics;
using core;
using daily.quests;
using engine.tasks;
using events.tournament;
using hud;
using leaderboards;
using level;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using tutorial;
using views;
using views.kit.badges;

namespace events.server;

/// <summary>
/// The base class of competitions with a board: invites the player, sends the points of every level, updates the board whenever the player enters a
/// world, and gives the prize for their place at the end.
/// </summary>
public abstract partial class CompetitionEventControllerBase<TData, TModel>(TModel proto) : ServerEventControllerBase<TData, TModel>(proto),
    ICompetitiveEventController, ICountPoints, INotificatorStateProvider, IHudMTController, IOpenedByIcon
    where TData : TournamentEventDataBase<TModel> where TModel : TournamentEventModelBase
{
    /// <summary>Milliseconds after the end within which points still count, and within which a final board can arrive.</summary>
    const long LongestDelay = TimeUtility.MillisecondsInDay, LongestWait = 7 * TimeUtility.MillisecondsInDay;

    public abstract Window MainWindow { get; }
    public abstract Window PreviewWindow { get; }
    public abstract Window HelpWindow { get; }

    /// <summary>Names of the event and of its points in statistics.</summary>
    protected abstract string StatisticName { get; }
    protected abstract string StatisticGoal { get; }

    protected virtual string IconStatisticName => StatisticName;
    protected virtual string IconStatisticAction => "click";

    /// <summary>Text key for the title of the event.</summary>
    public abstract string TitleTerm { get; }

    /// <summary>None if the results do not open automatically.</summary>
    protected abstract Priority FinishPriority { get; }
    protected abstract Priority PreviewPriority { get; }

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }
    public virtual bool InvitesToBoard => false;
    public TournamentEventModelBase Model => Proto;
    public IReadOnlyList<LeaderboardPlayer> Players => Data.players;
    public IReadOnlyList<LeaderboardPlayer> LastShownPlayers { get => Data.guiPlayers; set => Data.guiPlayers = [.. value]; }
    public LeaderboardPlayer? User => Data.players.Find(static player => player.God);
    public virtual IReadOnlyList<LeaderboardEventReward> PlaceRewards => Proto.tournamentEventRewards;
    public virtual LeaderboardEventReward? Prize => User is { } user ? PlaceRewards.FirstOrDefault(reward => reward.Contains(user.Index)) : null;
    public bool IsDecided { get; protected set; }
    public bool IsSettled => Data.tournamentRewardGet;
    public virtual bool WaitsForResult => false;
    public bool IsPrizeTold { get; set; }
    public int ShownPlace { get => Data.lastIconPosition; set => Data.lastIconPosition = value; }

    protected static ViewManager Views => SystemController.ViewManager;

    public virtual RewardModel? FinalReward => Prize?.rewardModel;

    protected override bool IsDone => base.IsDone || IsSettled;

    /// <summary>Whether levels that are won now count for the event.</summary>
    protected virtual bool IsCounting => !OnPause() && !Data.IsFakeEnd && !CheckEventEnd();

    public override string MainEventTimesLeftText() =>
        GetRemainingTime() > 0 && !WaitsForResult ? base.MainEventTimesLeftText() : LocalizationManager.GetTranslation("tournament_window_result");

    public override void Init()
    {
        base.Init();
        SceneShown(Views.CurrentScene);
    }

    public override void CatchUp() => CheckEvent().Forget();

    public virtual async Task GetLeaderboard()
    {
        long left = GetRemainingTime();
        // The server no longer accepts them. After a session of the event, it still does.
        if (SystemModel.ServerTime - Data.EndTimestamp > LongestDelay) Data.ForgetScores();
        bool isTold = await SendScores();
        var board = await AskForBoard();
        if (board.IsSound()) Data.EventBoard = board;
        else if (board != null) Events.ServerEventsLogger.LogWarn($"The server returned an unusable board for {Proto.Id}");
        if (Data.EventBoard == null) return;
        IsDecided = left < 0 && isTold && board.IsSound();
        var players = CreatePlayers(Data.EventBoard, Data.noInternetScores + Data.sentScores);
        players.CalcPositions();
        players.SortForUser(players.Find(static player => player.God));
        Data.players = players;
    }

    async Task ICountPoints.AddPoints(int points)
    {
        if (!Data.receivedAnyScore) OnFirstScore();
        Data.receivedAnyScore = true;
        await AddScores(points);
        await GetLeaderboard();
    }

    public async Task<bool> CheckPrize()
    {
        if (await Requests.GetEventProfile(Data.ServerName, Data.SessionId) is not { } profile) return false;
        // The player may have taken it on another device, or before their state was restored.
        if (profile.rewarded) Data.tournamentRewardGet = true;
        return true;
    }

    public virtual void Settle()
    {
        if (Data.tournamentRewardGet) return;
        var reward = FinalReward;
        (Data.tournamentRewardGet, Data.FinishIndex) = (true, User?.Index ?? -1);
        if (reward != null) GiveReward(reward, Data.FinishIndex);
        TellSettled().Forget();
    }

    public virtual void SetInvited()
    {
        Data.alreadyShownFirstWindow = true;
        ActionSystemController.RemoveAction(PreviewPriority);
    }

    public virtual void SetSeen()
    {
        SetInvited();
        SetRewardsSeen();
        Data.mainWindowShown = true;
        ActionSystemController.RemoveAction(FinishPriority);
    }

    public virtual void OpenByIcon()
    {
        SendStatistic(IconStatisticName, IconStatisticAction);
        if (NeedToShowMainWindow() || IsOver) ShowMainWindow();
        else ShowPreviewWindow();
    }

    public virtual void ShowMainWindow(Window withHide = Window.Empty, bool comesBack = false) =>
        Show<TournamentWindowController>(MainWindow, withHide, comesBack);

    public void ShowPreviewWindow(Window withHide = Window.Empty, bool comesBack = false) =>
        Show<TournamentQualificationWindowController>(PreviewWindow, withHide, comesBack);

    public virtual bool MeetsHudMTConditions() => !CheckEventEnd() && Data.lastLevelCollectedGoals > 0;
    public virtual void ResetHudMTConditions() => Data.lastLevelCollectedGoals = 0;
    public abstract HudGain? GetHudGain();

    public abstract NotificatorState GetNotificatorState(out int count);

    public virtual void SendStatistic(string name, string action, int value = -1, string state = "", LeaderboardPlayer? about = null)
    {
        bool hasBoard = action is "update" or "times_up";
        StatisticController.SendActionsEvent(
            name, action, User?.Score ?? 0, User?.Index + 1 ?? 0, unchecked((int)GetRemainingTime()), 0, value != -1 ? value : CheckEventEnd() ? 0 : 1,
            unchecked((int)((Proto.EndTime - Proto.StartTimestamp) / 1000)), GetStreakMultiplier(), Data.ServerName, state, StatisticGoal,
            Data.BotComplexity.ToString(CultureInfo.InvariantCulture), Data.SessionId,
            hasBoard ? string.Join(',', Players.Select(static player => player.UserID is { Length: > 8 } id ? id[..8] : player.UserID)) : "",
            hasBoard ? string.Join(',', Players.Select(static player => player.Score)) : "");
    }

    /// <summary>Returns the points collected in the current level, before they are multiplied.</summary>
    public abstract int GetReachedRewardCount();

    protected virtual int GetMultiplier() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();
    protected virtual int GetStreakMultiplier() => 0;
    protected virtual bool NeedToShowMainWindow() => Data.alreadyShownFirstWindow;
    protected virtual bool NeedShowFirstWindow() => !Data.alreadyShownFirstWindow && !Data.IsFakeEnd && !CheckEventEnd();
    protected virtual Task<EventPlayerModel[]?> AskForBoard() => Requests.GetEventLeaderboard(Data.ServerName, Data.SessionId);

    /// <summary>Converts a board from the server.</summary>
    /// <param name="waiting">Points that the server does not know yet.</param>
    protected virtual List<LeaderboardPlayer> CreatePlayers(EventPlayerModel[] board, int waiting) => Standings.Create(board, waiting);

    /// <summary>Called when the board has been loaded during the event.</summary>
    protected virtual void CheckNotify() { }

    protected override void SceneShown(Scene scene)
    {
        if (scene == Scene.Match3) Data.SaveOldPlayers();
        if (!ViewManager.IsSceneIsMeta(scene) || ViewManager.IsSceneWithoutIcons(scene)) return;
        if (CheckEventEnd() && IsSettled)
        {
            Finish();
            return;
        }
        if (NeedShowFirstWindow()) Invite(PreviewPriority, _ => ShowFirstWindow());
        CheckEvent().Forget();
    }

    protected override void Update()
    {
        if (!CheckEventEnd()) return;
        if (!Data.timesUp)
        {
            Data.timesUp = true;
            // Some events can be over for the player before their time is.
            if (GetRemainingTime() < 0) SendStatistic(StatisticName, "times_up");
            CheckEvent().Forget();
        }
        // Players who never took part, or have taken their prize, are not notified.
        if ((!Data.receivedAnyScore || IsSettled) && !Views.IsShowingAnyWindow) Finish();
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (!IsCounting || SystemController.User.LevelData == null) return;
        int score = GetReachedRewardCount() * GetMultiplier();
        Data.lastLevelCollectedGoals = score;
        if (score == 0) return;
        if (!Data.receivedAnyScore) OnFirstScore();
        Data.receivedAnyScore = true;
        AddScores(score).Forget();
        if (this is IHaveDailyItems { ItemsQuest: var quest }) EventAggregator.Invoke(new DailyItemsCollected(quest, score));
        SendStatistic(StatisticName, "fill", score);
    }

    /// <summary>Called after the first points. Players who already take part need no invitation.</summary>
    protected virtual void OnFirstScore() => SetInvited();

    /// <summary>Ends the event for the player.</summary>
    protected virtual void Finish()
    {
        ForgetWindows();
        CountResult(Data.FinishIndex == 0);
        CompleteEvent();
    }

    /// <summary>Cancels all queued windows of the event.</summary>
    protected virtual void ForgetWindows()
    {
        ActionSystemController.RemoveAction(FinishPriority);
        ActionSystemController.RemoveAction(PreviewPriority);
    }

    /// <summary>Loads the board and handles its consequences.</summary>
    protected async Task CheckEvent()
    {
        if (!IsOnline) return;
        await GetLeaderboard();
        if (!IsCurrent) return;
        if (!CheckEventEnd()) CheckNotify();
        else if (IsDecided) ShowLastWindow();
        else if (GetRemainingTime() < -LongestWait) Finish();
    }

    /// <summary>Shows the results, unless the player's place has no prize.</summary>
    protected virtual void ShowLastWindow()
    {
        if (IsSettled || Data.IsFakeEnd || FinishPriority == Priority.None) return;
        if (FinalReward != null) QueueResults();
        else if (!Views.IsVisited(MainWindow))
        {
            if (Data.receivedAnyScore && GetRemainingTime() < 0)
            {
                string text = LocalizationManager.GetTranslation("event_times_up_place");
                EventTimesUpWindowController.Announce(LocalizationManager.GetTranslation(TitleTerm), Proto.Id, GetRemainingTime(),
                    User is { } user ? string.Format(CultureInfo.InvariantCulture, text, user.Index + 1) : "");
            }
            Finish();
        }
    }

    /// <summary>A prize is never held back. Players without one are only notified when there is room.</summary>
    protected void QueueResults() => ActionSystemController.AddAction(
        FinishPriority, _ => ShowMainWindow(), blockByLimit: FinalReward == null, canInvokeWithoutDelay: true);

    void ShowFirstWindow()
    {
        if (!TutorialController.IsTutorialActive && !Data.alreadyShownFirstWindow) ShowPreviewWindow();
    }

    void Show<TWindow>(Window window, Window withHide, bool comesBack) where TWindow : BaseUIController<ICompetitiveEventController> =>
        Views.Show<TWindow, ICompetitiveEventController>(window, this, withHide: withHide, leadsTo: comesBack ? withHide : Window.Empty);

    /// <summary>Reports to the server that the player has received the prize, once that is saved.</summary>
    async Task TellSettled()
    {
        // The event may have ended locally by then.
        var (name, session) = (Data.ServerName, Data.SessionId);
        await SystemController.UserController.SaveUserData();
        await Requests.CompleteEvent(name, session, -1, -1);
    }
}
