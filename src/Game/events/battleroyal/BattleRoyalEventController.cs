/*
 * Runs one player's crossing as a small state machine kept in Data: a session starts at stage 0, a
 * completed level adds a stage, and a lost life or the end of the time sets the state to Fail.
 * Having won is not stored but follows from the state and the stage count. Settle closes a won or
 * fallen crossing, pays the share and starts the rest. PreviousStage and PreviousPlayersCount hold
 * what the progress window showed last, so that it can play the difference.
 */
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
using views.loader;

namespace events.battleroyal;

/// <summary>
/// The battle over the lava: a hundred set out, every level won is a step across, and a lost life is a fall. Those who arrive share the treasure.
/// </summary>
public sealed class BattleRoyalEventController(BattleRoyalModel proto) : SessionEventControllerBase<BattleRoyalData, BattleRoyalModel>(proto),
    IPreloseStrikePointProvider
{
    const string VolcanoPicture = "battle_royal_prelose";

    public override Window MainWindow => Window.BattleRoyalProgress;
    public override Window PreviewWindow => Window.BattleRoyalStartWindow;
    public override Window HelpWindow => Window.BattleRoyalHelpWindow;
    public PreloseStrike PreloseStrike => PreloseStrike.BattleRoyal;

    /// <summary>The player stands before the treasure.</summary>
    public bool HasWon => Data.State == SessionState.Start && Data.CurrentStage >= Proto.StagesCount;

    public bool HasFallen => Data.State == SessionState.Fail;

    /// <summary>Who is still on the way, the player first.</summary>
    public IReadOnlyList<LeaderboardPlayer> Survivors => [.. Data.players.Where(static player => player.God || player.Score > 0).OrderByDescending(static player => player.God)];

    /// <summary>Coins for everybody who arrives.</summary>
    public int Share => Proto.Rewards.Count == 0 ? 0 : Proto.Rewards[Math.Clamp(Survivors.Count - 1, 0, Proto.Rewards.Count - 1)];

    protected override string StatisticName => "lava";
    protected override string StatisticGoal => "BattleRoyal";
    protected override Priority FinishPriority => Priority.None;
    protected override Priority PreviewPriority => Priority.LavaShowPreview;
    protected override string TitleTerm => "lava_window_title";

    /// <summary>
    /// A winner no longer counts, so further levels add no stage and a lost life can't take the
    /// treasure away.
    /// </summary>
    protected override bool IsCounting => !HasWon && base.IsCounting;

    public override void Init()
    {
        base.Init();
        // Dispose must take this handler off again, or the loader would go on calling a controller
        // that is no longer in use.
        SystemController.LoaderController.Showing += ShowVolcano;
    }

    public override void Dispose()
    {
        base.Dispose();
        SystemController.LoaderController.Showing -= ShowVolcano;
    }

    /// <summary>The crossing begins where a hundred gather.</summary>
    public override void ShowBeginning(Window withHide) => ShowGathering(withHide).Forget();

    /// <summary>The crossing is over: with a share of the treasure for whoever has arrived. The next one begins after a rest.</summary>
    public override void Settle()
    {
        // HasWon and Share are worked out from Data at each read, so both are fixed before Rest is
        // called. A crossing that is neither won nor lost leaves here untouched.
        bool hasWon = HasWon;
        if (!hasWon && !HasFallen) return;
        SendStatistic(StatisticName, hasWon ? "reward" : "lose");
        SystemController.GameController.NotificationController.SendPostEvent("Lava", ("State", hasWon ? "win" : "lose"));
        (int coins, Data.FinishIndex) = (Share, hasWon ? 0 : -1);
        Rest();
        if (hasWon && !Data.tournamentRewardGet)
        {
            // Share looks up the coins by the number of survivors: 4 of them read Rewards[3], and
            // more survivors than there are entries get the last entry.
            var share = MoneyRewardItem.OfCoins(coins);
            GiveReward(new RewardModel { id = Proto.Id, rewards = [share] }, place: 0);
            // The answer is not awaited: the coins are given before the server has confirmed the
            // end of the session.
            Requests.CompleteEvent(Data.ServerName, Data.SessionId, -1, -1).Forget();
        }
        if (Data.SessionCount >= Proto.maxSessionsCount || IsLastSession) Finish();
    }

    public override int GetReachedRewardCount() => 1;
    public override HudGain GetHudGain() => new(VolcanoPicture, Proto.ResourceGroup, 1);

    public override NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        // A crossing under way shows no mark; only a wait, a win or a fall does, and only online.
        // The count stays 0 in each case.
        return IsOnline && (Data.State == SessionState.Waiting || HasWon || HasFallen) ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    public bool CanShowPreloseStrikePoint() => IsCounting;

    /// <summary>
    /// Shows the step that is being played, not the steps already made: with CurrentStage 2 and 7
    /// stages the text is "3/7".
    /// </summary>
    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => new(
        VolcanoPicture, string.Create(CultureInfo.InvariantCulture, $"{Data.CurrentStage + 1}/{Proto.StagesCount}"),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_streak_lava"), PrelosePointPenaltyIconType.DownArrow);

    protected override BattleRoyalData NewDataCreator(BattleRoyalModel model) => new(model);
    protected override int GetMultiplier() => 1;
    protected override bool NeedToShowMainWindow() => Data.State is SessionState.Start or SessionState.Fail;

    /// <summary>At each step it is others' turn to fall.</summary>
    protected override Task<EventPlayerModel[]?> AskForBoard() =>
        Requests.GetEventLeaderboard(Data.ServerName, Data.SessionId, new OrderedDictionary<string, object?> { ["stage"] = Data.CurrentStage + 1 });

    /// <summary>Others wait on the shore for each crossing.</summary>
    protected override async Task<bool> AskForSession()
    {
        // No answer and an empty session id both count as failure, and the old SessionId then
        // stays as it was.
        if (await Requests.StartEvent(Data.ServerName) is not { session_id: { Length: > 0 } session }) return false;
        Data.SessionId = session;
        return true;
    }

    protected override void OnSessionStarted()
    {
        // A PreviousPlayersCount of 0 tells the progress window that nothing has been shown yet,
        // so it counts down from the full board.
        Data.CurrentStage = Data.PreviousStage = Data.PreviousPlayersCount = 0;
        Data.FailNotif = Data.LevelCompleteNotif = false;
    }

    /// <summary>Time runs on for those before the last step; who has arrived has all the time there is.</summary>
    protected override void OnSessionTimeUp()
    {
        if (!HasWon) Fall();
    }

    protected override IEnumerable<BubbleNotification> ChooseRemarks()
    {
        // The first match wins, so the order matters: a fresh fall comes before everything, and
        // the last step gives "Win" rather than a stage remark. After the third step the occasions
        // are "3Stage" and "LevelComplete".
        string[] occasions = Data switch
        {
            { FailNotif: true } => ["Fail"],
            { State: SessionState.Waiting } => ["Waiting"],
            _ when HasWon => ["Win"],
            { LevelCompleteNotif: true } => [$"{Data.CurrentStage}Stage", "LevelComplete"],
            _ => [],
        };
        // Cleared only after the occasions are chosen, so a fall or a step is remarked on once.
        // The filter below runs later, but against the finished array, and is not affected.
        Data.FailNotif = Data.LevelCompleteNotif = false;
        return Proto.BubbleNotifications?.Bubbles.Where(remark => occasions.Contains(remark.Id)) ?? [];
    }

    protected override void ShowLastWindow() { }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        // A step is news until the progress window has drawn it and made PreviousStage equal to
        // CurrentStage. A fall stays news at every scene for as long as the state is Fail.
        bool hasNews = Data.State == SessionState.Start && Data.CurrentStage != Data.PreviousStage || HasFallen;
        if (hasNews && scene != Scene.Match3 && IsOnline) ActionSystemController.AddAction(PreviewPriority, _ => ShowMainWindow(), blockByLimit: false);
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        // Adds one stage per call, whatever the level numbers are. With 7 stages the seventh win
        // makes HasWon true, and the next call returns here, so the stage does not run past the
        // end.
        if (!IsCounting) return;
        base.OnLevelCompleted(oldValue, newValue);
        Data.CurrentStage++;
        Data.LevelCompleteNotif = true;
        SaveData();
    }

    protected override void OnLivesChanged(LifeDataType lifeDataType, int oldValue, int newValue, int delta)
    {
        // Only a loss matters; lives that are gained or refilled have a positive delta and change
        // nothing.
        if (delta < 0 && IsCounting) Fall();
    }

    protected override RewardTextType GetRewardTextType(int place) => RewardTextType.ChaseWinner;
    protected override string GetRewardsAdditionalDescription(int place) => LocalizationManager.GetTranslation("lava_mt_text_lower");

    async Task ShowGathering(Window withHide)
    {
        // The board has to be there first, because the choice depends on it: without players there
        // is no gathering to show, and the main window opens directly.
        await GetLeaderboard();
        if (Data.players.Count > 0) Views.Show(Window.BattleRoyalAutoSelection, withHide: withHide);
        else ShowMainWindow(withHide);
    }

    /// <summary>Levels on the way across begin before the volcano.</summary>
    void ShowVolcano(Scene scene)
    {
        if (scene == Scene.Match3 && IsCounting && IsOnline)
            SystemController.LoaderController.AddAdditionalBackground(StatisticName, new Match3BackgroundImage(Match3BackgroundPriority.BattleRoyal, Proto.Match3BackgroundKey));
    }

    /// <summary>
    /// Leaves CurrentStage alone, so the progress window can still show where the fall began. The
    /// crossing is not closed here: that waits for Settle.
    /// </summary>
    void Fall()
    {
        (Data.State, Data.FailNotif) = (SessionState.Fail, true);
        SaveData();
    }
}
