/*
 * Runs the dash as a state machine kept in Data.State. StartSession moves Waiting to Start once
 * the server has agreed, and Update notices when a session's time is up, marks it and calls
 * CheckEvent. Settle turns Start into Win if there is a prize, or else into Countdown, from which
 * Update returns to Waiting for another try; with too little time left the event finishes instead.
 * IsCounting gates the multiplier icon, the attempt items and the hint before a loss, so they
 * appear only in a running session.
 */
using System.Globalization;
using core;
using engine.tasks;
using game.events.server;
using game.flow;
using game.flow.levels;
using model.config;
using model.content;
using model.events.server;
using ui.shop;
using ui.shop.rewards;
using views.kit.badges;
using views.kit.characters;

namespace game.events.dash;

/// <summary>
/// The floral dash: an hour against nine others, in which levels won at the first try score most. Only the first place wins; whoever loses may
/// try again after a rest.
/// </summary>
public sealed class DashEventController(DashEventModel proto) : TournamentEventControllerBase<DashEventData, DashEventModel>(proto),
    ISessionEventController, IHaveMultiplyRewards, IPreloseStrikePointProvider, IHaveAttemptItem
{
    const string FlashPicture = "floral_dash_prelose_1";

    public override Window MainWindow => Window.FloralDashMainWindow;
    public override Window PreviewWindow => Window.FloralDashStartWindow;
    public override Window HelpWindow => Window.FloralDashHelpWindow;
    public PreloseStrike PreloseStrike => PreloseStrike.Dash;

    public bool IsCountdown => Data.State == DashState.Countdown;

    protected override string StatisticName => "floral_dash";
    protected override string StatisticGoal => "FloralDash";
    protected override Priority FinishPriority => Priority.DashFinish;
    protected override Priority PreviewPriority => Priority.DashPreview;
    protected override string TitleTerm => "lightning_window_title";
    protected override int OvertakeScore => 5;

    /// <summary>
    /// A level counts only in a running session, and not if it is a bonus level that the model
    /// leaves out or its prefix begins with an ignored one: an entry "ab" also rules out "abc".
    /// </summary>
    protected override bool IsCounting => Data.State == DashState.Start && base.IsCounting && !(Proto.IgnoreBonus && LevelKind.IsBonus)
        && !Proto.IgnoreLevels.Exists(static prefix => SystemController.User.gameData!.LevelPrefix.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>
    /// In milliseconds, and negative once the event's end has passed.
    /// </summary>
    long EventTimeLeft => Data.EndTimestamp - SystemModel.ServerTime;

    /// <summary>Of what the player is in: a session, the rest after it, or the whole event.</summary>
    public override long GetRemainingTime() => Data.State switch
    {
        DashState.Waiting => EventTimeLeft,
        DashState.Start => Data.SessionEndTime - SystemModel.ServerTime,
        DashState.Countdown => Data.CountdownEndTime - SystemModel.ServerTime,
        _ => -1,
    };

    public async Task<bool> StartSession()
    {
        // The local checks run before the request, so the server isn't asked outside Waiting or
        // after the end. If it refuses, the session data is still untouched.
        if (Data.State != DashState.Waiting || CheckEventEnd() || !await Requests.ResetEvent(Data.ServerName, Data.SessionId)) return false;
        // The old scores, players and board are dropped before the new state is saved, so the
        // session doesn't start with them.
        Data.ForgetScores();
        (Data.players, Data.oldPlayers, Data.guiPlayers, Data.EventBoard) = ([], [], [], null);
        // IsDecided is cleared along with the data; left set, the last result could pass for one
        // of this session in GetNotificatorState.
        Data.tournamentRewardGet = Data.SessionEnd = Data.receivedAnyScore = IsDecided = false;
        (Data.State, Data.lastIconPosition) = (DashState.Start, 0);
        Data.SessionCount++;
        // SessionDuration is in seconds while server time is in milliseconds, so an hour of 3600
        // adds 3,600,000.
        Data.SessionEndTime = SystemModel.ServerTime + Data.SessionDuration * TimeUtility.MillisecondsInSecond;
        SaveData();
        if (Proto.startReward is { } reward) GiveStartReward(reward);
        return true;
    }

    /// <summary>The session is settled: with the prize for who was first, for all others with a rest.</summary>
    public override void Settle()
    {
        // Win and Countdown have left Start, so settling again has no effect and the result isn't
        // reported twice.
        if (Data.State != DashState.Start) return;
        if (Prize != null)
        {
            Data.State = DashState.Win;
            SendStatistic(StatisticName, "reward");
            base.Settle();
            return;
        }
        SendStatistic(StatisticName, "lose");
        // With less than FailFinishTime left there is no rest and no further try; the event
        // finishes at once.
        if (EventTimeLeft < Proto.FailFinishTime)
        {
            Finish();
            return;
        }
        (Data.State, Data.SessionEnd, Data.CountdownEndTime) = (DashState.Countdown, false, SystemModel.ServerTime + Proto.CountdownTime);
        (Data.players, Data.EventBoard, Data.lastIconPosition) = ([], null, 0);
        SaveData();
        BaseEventsController.TellIconsChanged();
    }

    /// <summary>
    /// Attempts 1 and 2 have scores of their own; any other number, 0 included, gets the third.
    /// </summary>
    public override int GetReachedRewardCount() => SystemController.User.gameData!.LevelAttempts switch
    {
        1 => Proto.FirstTryScore,
        2 => Proto.SecondTryScore,
        _ => Proto.ThirdPlusTryScore,
    };

    public override HudGain GetHudGain() => new(FlashPicture, Proto.ResourceGroup, Data.lastLevelCollectedGoals);

    public override NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        if (!IsOnline || Data.State is DashState.Countdown) return NotificatorState.Disabled;
        // A decided win that hasn't been settled yet shows as one thing to open; Settle then moves
        // the state on to Win.
        if (Data.State == DashState.Start && IsDecided && Prize != null)
        {
            count = 1;
            return NotificatorState.Open;
        }
        return Data.State == DashState.Waiting || Data.SessionEnd ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    public MultiplyRewardItem? GetMultiplyRewardItem() => IsCounting ? new MultiplyRewardItem("FloralDashMultiplyIcon", Proto.ResourceGroup) : null;

    /// <summary>
    /// For scores of 10, 5 and 3 and a multiplier of 2, the items show 20, 10 and 6.
    /// </summary>
    public IReadOnlyList<AttemptItem>? GetAttemptItems() => !IsCounting ? null
        : [.. new[] { Proto.FirstTryScore, Proto.SecondTryScore, Proto.ThirdPlusTryScore }.Select(score => new AttemptItem(FlashPicture, score * GetMultiplier()))];

    public bool CanShowPreloseStrikePoint() => IsCounting;

    /// <summary>
    /// The number is what a win at the current attempt would bring, multiplier included.
    /// </summary>
    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => new(
        FlashPicture, (GetReachedRewardCount() * GetMultiplier()).ToString(CultureInfo.InvariantCulture), LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_lightning"));

    protected override DashEventData NewDataCreator(DashEventModel model) => new(model);
    protected override bool NeedToShowMainWindow() => Data.State is DashState.Start or DashState.Win;
    protected override bool NeedShowFirstWindow() => Data.State == DashState.Waiting && base.NeedShowFirstWindow();

    /// <summary>Every session begins from nothing, and with its present.</summary>
    protected override void OnFirstScore() { }

    protected override void Update()
    {
        // What an end means depends on the state: a rest gives way to Waiting, a running session
        // is closed, and an event still waiting finishes, but not while its preview or help window
        // is open.
        if (!CheckEventEnd()) return;
        if (Data.State == DashState.Countdown)
        {
            (Data.State, Data.alreadyShownFirstWindow) = (DashState.Waiting, false);
            SaveData();
        }
        else if (Data.State == DashState.Start && !Data.SessionEnd)
        {
            // Marks the session so that later updates skip this branch and times_up is sent once
            // per session.
            Data.SessionEnd = true;
            SendStatistic(StatisticName, "times_up");
            CheckEvent().Forget();
        }
        else if (Data.State == DashState.Waiting && !Views.IsShowing(PreviewWindow) && !Views.IsShowing(HelpWindow)) Finish();
    }

    /// <summary>Also whoever has lost is told, and rests from then on.</summary>
    protected override void ShowLastWindow()
    {
        // The window is queued as an action, and only if it isn't already open.
        if (Data.State == DashState.Start && !Views.IsShowing(MainWindow))
            ActionSystemController.AddAction(FinishPriority, _ => ShowMainWindow(), canInvokeWithoutDelay: true);
    }

    protected override RewardTextType GetRewardTextType(int place) => RewardTextType.YouWon;
    protected override RewardCharacterAsset? GetRewardCharacterAsset(int place) => SkeletonCharAssetsData.VozezaRewardCharacterAsset;

    void GiveStartReward(RewardModel reward) => SystemController.GameController.RewardController.ApplyReward(
        new RewardWindowParameter
        {
            PresentType = PresentType.Present_3, RewardModel = reward, RewardSource = RewardSource.REWARD, RewardTextType = RewardTextType.EventStarted,
            RewardsWindowVFXTypes = [],
        },
        needWindow: true, new RewardStatisticData("tournament", Proto.Id));
}
