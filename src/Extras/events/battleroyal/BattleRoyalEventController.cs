using System.Globalization;
using core;
using engine.tasks;
using events.server;
using hud;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using rewards;
using settings;
using tutorial;
using views;
using views.loader;
using world;

namespace events.battleroyal;

/// <summary>
/// The battle over the lava: a hundred players start, every won level is a step across, and a lost one is a fall. Those who arrive share the
/// treasure. The event has its own scene, to which the player returns after every level.
/// </summary>
[Runs(ServerEventType.BattleRoyal)]
public sealed class BattleRoyalEventController(BattleRoyalModel proto) : SessionEventControllerBase<BattleRoyalData, BattleRoyalModel>(proto),
    IPreloseStrikePointProvider, IWindowClosedCallbackReceiver, ILevelReturnPoint, ICountPoints
{
    const string VolcanoPicture = "battle_royal_prelose";

    /// <summary>Seconds until the player returns to the town after the prize.</summary>
    const float PauseAfterPrize = 1;

    /// <summary>The event has a scene instead.</summary>
    public override Window MainWindow => Window.Empty;

    public override Window PreviewWindow => Window.BattleRoyalStartWindow;
    public override Window HelpWindow => Window.BattleRoyalHelpWindow;
    public override string TitleTerm => "lava_window_title";
    public PreloseStrike PreloseStrike => PreloseStrike.BattleRoyal;

    /// <summary>Whether the player has reached the treasure.</summary>
    public bool HasWon => Data.State == SessionState.Start && Data.CurrentStage >= Proto.StagesCount;

    public bool HasFallen => Data.State == SessionState.Fail;

    /// <summary>Whether the time ran out before the player arrived. After the arrival there is no limit.</summary>
    public bool IsTimeUp => Data.State == SessionState.Start && !HasWon && SystemModel.ServerTime > Data.SessionEndTime;

    Scene? ILevelReturnPoint.ReturnScene => CanLoadScene() ? Scene.BattleRoyal : null;

    /// <summary>The players who are still in the battle, starting with the current player.</summary>
    public IReadOnlyList<LeaderboardPlayer> Survivors =>
        [.. Data.players.Where(static player => player.God || player.Score > 0).OrderByDescending(static player => player.God)];

    /// <summary>Number of coins for each player who arrives. Without a connection, the last known number of players counts.</summary>
    public int Share => Proto.Rewards.Count == 0 ? 0
        : Proto.Rewards[Math.Clamp((Players.Count > 0 ? Survivors.Count : Data.PreviousPlayersCount) - 1, 0, Proto.Rewards.Count - 1)];

    protected override string StatisticName => "lava";
    protected override string StatisticGoal => "lava";
    protected override Priority FinishPriority => Priority.None;
    protected override Priority PreviewPriority => Priority.LavaShowPreview;

    protected override bool IsCounting => !HasWon && base.IsCounting;

    public override void Init()
    {
        bool hasLeftLevel = Data.IsInLevel;
        base.Init();
        SystemController.LoaderController.Showing += ShowVolcano;
        // The life was already taken before this listener existed, and an unlimited one is never lost.
        if (!hasLeftLevel || Data.State != SessionState.Start || SystemController.User.additionalLives.GetLifeData(LifeDataType.Default).GetEndlessTime() > 0)
            return;
        Fall();
        // Otherwise the lake would only show it after the next level, even after a win.
        Settle();
    }

    public override void Dispose()
    {
        base.Dispose();
        SystemController.LoaderController.Showing -= ShowVolcano;
    }

    public override void BeginCelebration()
    {
        base.BeginCelebration();
        Data.IsInLevel = false;
    }

    /// <summary>Returns players who have fallen since the player last looked.</summary>
    public IReadOnlyList<LeaderboardPlayer> ChooseFallen(int most)
    {
        int count = Math.Min(Data.PreviousPlayersCount - Survivors.Count, most);
        return [.. Data.players.Where(player => !player.God && player.Score == 0 && !Data.diedPlayers.Exists(seen => seen.UserID == player.UserID))
            .Take(Math.Max(count, 0))];
    }

    /// <summary>Called by the scene to check whether the player is still in the battle.</summary>
    public void CheckTimesUp()
    {
        if (IsTimeUp) Fall(isLate: true);
    }

    /// <summary>Opens the event's scene.</summary>
    /// <param name="withHide">Stays until the loading screen covers it.</param>
    public override void ShowMainWindow(Window withHide = Window.Empty, bool comesBack = false) => EnterScene(withHide).Forget();

    /// <summary>Opens the window in which a hundred players gather.</summary>
    public override void ShowBeginning(Window withHide, bool comesBack = false) => ShowGathering(withHide).Forget();

    /// <summary>Ends the battle, with a share of the treasure if the player has arrived. The next one begins after a rest.</summary>
    public override void Settle()
    {
        bool hasWon = HasWon;
        if (!hasWon && !HasFallen) return;
        SendStatistic(StatisticName, hasWon ? "reward" : "lose");
        SendPostEvent(hasWon ? "win" : "lose");
        (int coins, Data.FinishIndex) = (Share, hasWon ? 0 : -1);
        Rest();
        if (hasWon && !Data.tournamentRewardGet)
        {
            var share = MoneyRewardItem.OfCoins(coins);
            GiveReward(new RewardModel { id = Proto.Id, rewards = [share] }, place: 0);
            Requests.CompleteEvent(Data.ServerName, Data.SessionId, -1, -1).Forget();
        }
        if (Data.SessionCount >= Proto.maxSessionsCount || IsLastSession) Finish();
    }

    public override void SetInvited()
    {
        base.SetInvited();
        Data.PreviewShown = true;
    }

    /// <summary>Moves the player to a rock.</summary>
    async Task ICountPoints.AddPoints(int stage)
    {
        Data.CurrentStage = Data.PreviousStage = Math.Clamp(stage, 0, Proto.StagesCount);
        SaveData();
        await Requests.EventProgress(Data.ServerName, Data.SessionId, Data.CurrentStage);
    }

    /// <param name="state">The player's state in the scene: "default", "win" or "lose".</param>
    public void ReportWindow(string action, string state) => SendStatistic("lava_window", action, state: state);

    public override int GetReachedRewardCount() => 1;

    /// <summary>The scene shows the result of a level instead.</summary>
    public override bool MeetsHudMTConditions() => false;

    public override HudGain? GetHudGain() => null;

    public override NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        bool hasNews = Data.State == SessionState.Waiting ? IsOnline && !Data.PreviewShown : !Data.mainWindowShown || HasWon || HasFallen || IsTimeUp;
        return hasNews && !IsCountdown ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    public bool CanShowPreloseStrikePoint() => IsCounting;

    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => new(
        VolcanoPicture, string.Create(CultureInfo.InvariantCulture, $"{Data.CurrentStage + 1}/{Proto.StagesCount}"),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_streak_lava"), PrelosePointPenaltyIconType.DownArrow);

    /// <summary>Leaves the scene after the player has received their share.</summary>
    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful) => LeaveScene().Forget();

    protected override (int First, int Second, int Third) GetStanding() => (unchecked((int)EventTimeLeft), Data.CurrentStage, Survivors.Count);

    protected override BattleRoyalData NewDataCreator(BattleRoyalModel model) => new(model);
    protected override int GetMultiplier() => 1;
    protected override bool NeedToShowMainWindow() => Data.State is SessionState.Start or SessionState.Fail;

    /// <summary>Returns the players for the current step, at which other players fall.</summary>
    protected override Task<EventPlayerModel[]?> AskForBoard() =>
        Requests.GetEventLeaderboard(Data.ServerName, Data.SessionId, Data.CurrentStage + 1);

    /// <summary>Asks the server for new opponents.</summary>
    protected override async Task<bool> AskForSession()
    {
        if (await Requests.StartEvent(Data.ServerName) is not { session_id: { Length: > 0 } session }) return false;
        Data.SessionId = session;
        return true;
    }

    protected override void OnSessionStarted()
    {
        Data.CurrentStage = Data.PreviousStage = Data.PreviousPlayersCount = 0;
        Data.FailNotif = Data.LevelCompleteNotif = Data.ButtonShown = Data.PreviewShown = Data.mainWindowShown = false;
        Data.diedPlayers.Clear();
        SendPostEvent("go");
        // Remove waiting remarks about the last battle.
        Features.Get<BubblesController>().HardClearBubbles();
    }

    /// <summary>Time only runs out for players who have not arrived.</summary>
    protected override void OnSessionTimeUp()
    {
        if (!HasWon) Fall(isLate: true);
    }

    protected override IEnumerable<BubbleNotification> ChooseRemarks()
    {
        string[] occasions = Data switch
        {
            { FailNotif: true } => ["Fail"],
            { State: SessionState.Waiting } => ["Waiting"],
            _ when HasWon => ["Win"],
            { LevelCompleteNotif: true } => [$"{Data.CurrentStage}Stage", "LevelComplete"],
            _ => [],
        };
        Data.FailNotif = Data.LevelCompleteNotif = false;
        return Proto.BubbleNotifications?.Bubbles.Where(remark => occasions.Contains(remark.Id)) ?? [];
    }

    protected override void ShowLastWindow() { }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        bool isInLevel = scene == Scene.Match3 && IsCounting;
        if (isInLevel == Data.IsInLevel) return;
        Data.IsInLevel = isInLevel;
        SaveData();
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        Data.IsInLevel = false;
        if (!IsCounting) return;
        base.OnLevelCompleted(oldValue, newValue);
        Data.CurrentStage++;
        Data.LevelCompleteNotif = true;
        SaveData();
    }

    /// <summary>The scene shows the fall. A level that was started before the battle does not count.</summary>
    protected override void OnLevelLost()
    {
        if (IsCounting && Data.IsInLevel) Fall();
    }

    protected override RewardTextType GetRewardTextType(int place) => RewardTextType.ChaseWinner;
    protected override string GetRewardsAdditionalDescription(int place) => LocalizationManager.GetTranslation("lava_mt_text_lower");

    protected override float GetAdditionalPanelOffsetY() => -23;

    async Task ShowGathering(Window withHide)
    {
        await GetLeaderboard();
        if (Data.players.Count > 0) Views.Show(Window.BattleRoyalAutoSelection, withHide: withHide);
        else ShowMainWindow(withHide);
    }

    /// <summary>Shows the volcano as the background of the battle's levels.</summary>
    void ShowVolcano(Scene scene)
    {
        if (scene == Scene.Match3 && IsCounting && IsOnline)
            SystemController.LoaderController.AddAdditionalBackground(
                StatisticName, new Match3BackgroundImage(Match3BackgroundPriority.BattleRoyal, Proto.Match3BackgroundKey));
    }

    /// <summary>Whether a level belongs to the battle, and must return to its scene.</summary>
    bool CanLoadScene() =>
        Data.State is SessionState.Start or SessionState.Fail && IsOnline && !OnPause() && !Data.IsFakeEnd && !Data.DeactivatedForDailyLevel
        && (HasWon || SystemModel.ServerTime <= Data.SessionEndTime) && DoesLevelCount;

    async Task EnterScene(Window withHide)
    {
        // During a level, the icon only shows the state of the battle, and returns to the level.
        if (Views.CurrentScene == Scene.Match3)
        {
            HelpWindowController.Open(HelpWindow, withHide);
            return;
        }
        if (!await SystemController.ServerController.CheckInetAndShowWindow(() => EnterScene(Window.Empty).Forget(), withHide)) return;
        // The icon is also part of the window before a level.
        await Views.LeaveFor(Scene.BattleRoyal, withHide == Window.Empty ? Views.GetCurrentWindow() : withHide);
    }

    static async Task LeaveScene()
    {
        if (Views.CurrentScene != Scene.BattleRoyal) return;
        await Wait.Seconds(PauseAfterPrize);
        await Views.SwitchSceneAsync(ViewManager.BaseMetaScene);
    }

    static void SendPostEvent(string state) => Features.Get<NotificationController>().SendPostEvent("Lava", ("State", state));

    void Fall(bool isLate = false)
    {
        (Data.State, Data.FailNotif, Data.IsLate) = (SessionState.Fail, true, isLate);
        SaveData();
    }
}
