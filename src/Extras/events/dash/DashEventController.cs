/*
 * Runs an event made of separate sessions, with Data.State deciding what is possible: the board is
 * fetched, and the main window wanted, only in Start and Win. A won level scores by the number of
 * attempts, times the multiplier. When time is up, the event is checked; ShowLastWindow then
 * queues the results or finishes at once. Settle turns a first place into Win, and any other place
 * into a rest, or into the end after the last session.
 */
using System.Globalization;
using core;
using engine.tasks;
using events.server;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using popups;
using rewards;
using views.kit.characters;

namespace events.dash;

/// <summary>
/// The floral dash: an hour against nine other players, in which wins at the first attempt score most. Only the first place wins. The others can try
/// again after a rest.
/// </summary>
[Runs(ServerEventType.FloralDash)]
public sealed class DashEventController(DashEventModel proto) : SessionEventControllerBase<DashEventData, DashEventModel>(proto),
    IHaveMultiplyRewards, IPreloseStrikePointProvider, IHaveAttemptItem
{
    const string FlashPicture = "floral_dash_prelose_1";

    public override Window MainWindow => Window.FloralDashMainWindow;
    public override Window PreviewWindow => Window.FloralDashStartWindow;
    public override Window HelpWindow => Window.FloralDashHelpWindow;
    public PreloseStrike PreloseStrike => PreloseStrike.Dash;

    /// <summary>Only the first place wins, whatever is configured.</summary>
    public override LeaderboardEventReward? Prize => User is { Index: 0 } ? base.Prize : null;

    protected override string StatisticName => "floral_dash";
    protected override string StatisticGoal => "FloralDash";
    protected override Priority FinishPriority => Priority.DashFinish;
    protected override Priority PreviewPriority => Priority.DashPreview;
    public override string TitleTerm => "lightning_window_title";
    protected override int OvertakeScore => 5;

    /// <summary>Ends the session, with the prize for the first place or a rest for all others.</summary>
    public override void Settle()
    {
        // Makes repeated calls harmless: once the state is Win, the prize is not given again. That
        // is also why the state changes before base.Settle runs.
        if (Data.State != SessionState.Start) return;
        if (Prize != null)
        {
            Data.State = SessionState.Win;
            SendStatistic(StatisticName, "reward");
            base.Settle();
            return;
        }
        SendStatistic(StatisticName, "lose");
        if (IsLastSession)
        {
            Finish();
            return;
        }
        (Data.players, Data.EventBoard, Data.lastIconPosition) = ([], null, 0);
        // The old players, board and icon position are cleared by now. The rest begins before the
        // preview opens, so that the window meets the new state.
        Rest();
        ShowPreviewWindow(MainWindow);
    }

    /// <summary>After a dash there is no board until the next one begins.</summary>
    public override Task GetLeaderboard() => NeedToShowMainWindow() ? base.GetLeaderboard() : Task.CompletedTask;

    /// <summary>
    /// Gives the points of one win before the multiplier. Attempt 1 and attempt 2 have their own
    /// scores; any other number, even 0, falls to ThirdPlusTryScore. It needs loaded gameData.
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
        if (!IsOnline || Data.State is SessionState.Countdown) return NotificatorState.Disabled;
        // Prize is null below the first place, so a decided dash shows one waiting reward to its
        // winner only.
        if (Data.State == SessionState.Start && IsDecided && Prize != null)
        {
            count = 1;
            return NotificatorState.Open;
        }
        // The big mark stands for a dash that can be started or whose time is up. While one is
        // still running, the icon has no mark.
        return Data.State == SessionState.Waiting || Data.SessionEnd ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    public MultiplyRewardItem? GetMultiplyRewardItem() => IsCounting ? new MultiplyRewardItem("FloralDashMultiplyIcon", Proto.ResourceGroup) : null;

    /// <summary>
    /// Lists the value of a win at each attempt with the current multiplier. Scores of 5, 3 and 1,
    /// for example, become 10, 6 and 2 at a multiplier of 2.
    /// </summary>
    public IReadOnlyList<AttemptItem>? GetAttemptItems() => !IsCounting ? null
        : [.. new[] { Proto.FirstTryScore, Proto.SecondTryScore, Proto.ThirdPlusTryScore }.Select(
            score => new AttemptItem(FlashPicture, score * GetMultiplier()))];

    public bool CanShowPreloseStrikePoint() => IsCounting;

    /// <summary>
    /// Writes the points for the current attempt, the same product that GetAttemptItems shows for
    /// it.
    /// </summary>
    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => new(
        FlashPicture, (GetReachedRewardCount() * GetMultiplier()).ToString(CultureInfo.InvariantCulture),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_lightning"));

    protected override DashEventData NewDataCreator(DashEventModel model) => new(model);
    /// <summary>
    /// GetLeaderboard depends on this as well: a state added here would also make it fetch the
    /// board in that state.
    /// </summary>
    protected override bool NeedToShowMainWindow() => Data.State is SessionState.Start or SessionState.Win;

    protected override Task<bool> AskForSession() => Requests.ResetEvent(Data.ServerName, Data.SessionId);

    protected override void OnSessionStarted()
    {
        // Without a configured start reward the dash simply begins.
        if (Proto.startReward is { } reward) GiveStartReward(reward, "tournament", RewardTextType.EventStarted);
    }

    protected override IEnumerable<BubbleNotification> ChooseRemarks()
    {
        if (Data.State == SessionState.Waiting) return GetBubbleNotification(BubbleNotificationType.RaceNotRunning);
        if (Data.State != SessionState.Start) return [];
        // True if the player is below the first place and has not moved since oldPlayers was
        // stored: Index 3 before and now gives true, 3 and then 2 gives false. With no own row in
        // oldPlayers it is false too.
        bool stays = User is { Index: > 0 } now && Data.oldPlayers.Find(static player => player.God)?.Index == now.Index;
        return [.. base.ChooseRemarks().Select(TellMinutes), .. stays ? GetBubbleNotification(BubbleNotificationType.NotPrizeWaiting) : []];
    }

    protected override void OnSessionTimeUp()
    {
        // The flag lets only the first call for a session through, and it is set before
        // CheckEvent, so that the check already sees the session as ended.
        if (Data.SessionEnd) return;
        Data.SessionEnd = true;
        CheckEvent().Forget();
    }

    /// <summary>Players who have lost are notified too, and rest from then on.</summary>
    protected override void ShowLastWindow()
    {
        if (Data.State != SessionState.Start || Views.IsShowing(MainWindow)) return;
        // Only a player without a prize, whose result is no longer news, skips the results. A
        // winner is queued however late it is, so that the prize is not passed over.
        if (Prize == null && !EventTimesUpWindowController.IsNews(EventTimeLeft)) Finish();
        else QueueResults();
    }

    protected override RewardTextType GetRewardTextType(int place) => RewardTextType.YouWon;
    protected override float GetAdditionalPanelOffsetY() => -23;
    protected override string GetRewardsAdditionalDescription(int place) => LocalizationManager.GetTranslation("lightning_reward_text");
    protected override RewardCharacterAsset? GetRewardCharacterAsset(int place) => SkeletonCharAssetsData.VozezaRewardCharacterAsset;

    /// <summary>Adds the remaining minutes to remarks that mention them.</summary>
    BubbleNotification TellMinutes(BubbleNotification remark)
    {
        string text = LocalizationManager.GetTranslation(remark.BubbleModel.LocaleId);
        // A text without the placeholder keeps its remark, which still holds the key of the
        // translation.
        if (!text.Contains("{2}", StringComparison.Ordinal)) return remark;
        // The copy is changed so that the given remark keeps its key and can be filled with other
        // minutes next time. This requires that the copy has its own BubbleModel.
        var told = remark.Copy();
        // The key has to be saved for statistics first, because the next step overwrites LocaleId
        // with finished text.
        told.BubbleModel.StataKey = remark.BubbleModel.LocaleId;
        // From here LocaleId holds the text itself instead of a key. With 120,000 milliseconds
        // left, "{2}" becomes "2"; other placeholders stay for later.
        told.BubbleModel.LocaleId = text.Replace("{2}", (GetRemainingTime() / TimeUtility.MillisecondsInMinute).ToString(CultureInfo.InvariantCulture));
        return told;
    }
}
