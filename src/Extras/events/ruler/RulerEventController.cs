/*
 * Runs the ruler event from its first invitation to its end. A won level enters through
 * OnLevelCompleted, which advances CompletedSteps and queues the window if a mark was reached. The
 * window calls ReceiveGoalReward, which pays and moves LastRecievedStep, and then Complete once
 * nothing is left. Marks above LastRecievedStep and up to CompletedSteps are the unpaid ones, so
 * these two numbers hold the whole reward state. When the time runs out, TimesUp either queues the
 * window for unpaid rewards or ends the event, unless the window has to do that.
 */
using analytics;
using core;
using daily.quests;
using model.config;
using model.content;
using model.events.local;
using popups;
using rewards;
using settings;
using views.kit.badges;
using views.kit.characters;

namespace events.ruler;

/// <summary>Won levels move the player along a ruler with pinatas. Their content can be collected once they are reached.</summary>
[Runs(LocalEventType.Ruler)]
public sealed partial class RulerEventController(RulerEventModel proto)
    : BaseLocalEventController<RulerEventData, RulerEventModel>(proto), IHaveCheats, IHaveDailyItems
{
    /// <summary>
    /// Lets Update queue the first window once. ShowFirstRulerWindow sets it again if the event is
    /// paused when its turn comes.
    /// </summary>
    bool _needToShowFirstWindow = true;

    /// <summary>Set when a pinata has just been reached.</summary>
    public OpenState OpenState { get; } = new();

    /// <summary>Whether the window mentions a pinata that was reached since it was last open.</summary>
    public bool NewStepTextBubble { get; private set; }

    /// <summary>Whether the window has shown all pinatas in this run of the game.</summary>
    public bool WindowWasShown { get; set; }

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("steps", "NUMBER sets the completed steps on the ruler", SetCompletedSteps)];

    public DailyQuestType ItemsQuest => DailyQuestType.GetRulerItems;

    public override void Init()
    {
        base.Init();
        // Both displays start level with the real progress, so no old gain is animated.
        Data.WinLastShownStep = Data.IconLastShownStep = Data.CompletedSteps;
    }

    /// <summary>
    /// The whole count must fit: at step 18 of 20, 2 can be collected but 3 cannot.
    /// </summary>
    public bool CanCollect(int count, long time) => GetRemainingTime() >= time && Data.CompletedSteps + count <= GetTotalSteps();

    /// <summary>Gives all uncollected rewards up to a step. They are shown when the ruler's window is replaced.</summary>
    public void ReceiveGoalReward(int step)
    {
        // Copied to an array because NeedToReceiveReward depends on LastRecievedStep, which
        // changes below. With marks 5, 10 and 20 and 12 completed steps, int.MaxValue pays 5 and
        // 10, while 5 pays only the first.
        int[] paid = [.. Proto.StepsProto.Keys.Where(key => key <= step && NeedToReceiveReward(key))];
        if (paid.Length == 0) return;
        List<IReward> rewards = [.. paid.SelectMany(key => Proto.StepsProto[key].rewardModel?.rewards ?? [])];
        // One number marks all lower steps as paid, so the keys must ascend. A repeated call for
        // the same step then finds nothing to pay.
        Data.LastRecievedStep = paid[^1];
        // Evaluated after the step is marked as paid; before that, AllStepsCompleted would still
        // see the last reward as uncollected. The ruler reopens after the reward only if more is
        // to come and no new run is due.
        bool isLast = AllStepsCompleted(), comesBack = !isLast && !IsNextRunDue;
        var window = new RewardWindowParameter
        {
            RewardModel = new RewardModel { id = "RulerRewards", rewards = rewards.Collapse() }, RewardSource = RewardSource.RULER,
            RewardCharactersParameters = [new RewardCharacterParameters(SkeletonCharAssetsData.VuzRulerRewardCharacterASSet, CharacterPlacement.Left)],
        };
        if (isLast)
        {
            window.RewardTextType = RewardTextType.GrandPrize;
            window.RewardsWindowVFXTypes = [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti];
            window.AdditionalDescription = ScriptLocalization.reward_ruler_text_bottom;
        }
        // The claim is reported only when no other reached reward is waiting.
        if (!HaveAnyReward()) Features.Get<NotificationController>().SendPostEvent("ruler reward", ("State", "claim"));
        Features.Get<RewardController>().ApplyReward(
            window, needWindow: true, new RewardStatisticData("ruler", Proto.Id), openAfter: comesBack ? Proto.MainWindow : Window.Empty);
    }

    /// <summary>Ends the event. Further calls do nothing. It stays if only an unverified clock says that its time is up.</summary>
    public void Complete()
    {
        if (!IsCurrent || !CanEnd && !AllStepsCompleted()) return;
        if (AllStepsCompleted()) SystemController.User.userProfile.RulerCompleteCount++;
        // Removes queued openings, so that they do not show the window of an event that has ended.
        ClearActionsOnWindowShow();
        // A percentage, such as 75 for 15 of 20 steps. The cast keeps the division from dropping
        // the fraction.
        CompleteEvent((float)Data.CompletedSteps / GetTotalSteps() * 100);
        SaveData();
    }

    /// <summary>Cancels the automatic opening of the window.</summary>
    public static void ClearActionsOnWindowShow()
    {
        ActionSystemController.RemoveAction(Priority.RulerWindow);
        ActionSystemController.RemoveAction(Priority.RulerRewardWindow);
    }

    /// <summary>
    /// Belongs at the end of the window's Show, which first needs the old WinLastShownStep as the
    /// start of its bar and NewStepTextBubble for its text.
    /// </summary>
    public void MainWindowShown()
    {
        NewStepTextBubble = false;
        Data.WinLastShownStep = Data.CompletedSteps;
    }

    public void SendStatistic(string name, string action, int value = 0)
    {
        // Progress is also sent relative to the current section: step 7 between marks 5 and 10
        // gives 2 of 5.
        var (from, to) = GetRange();
        StatisticController.SendActionsEvent(
            name, action, 0, (int)GetRemainingTime(), Data.CompletedSteps - from, Data.CompletedSteps, to - from, GetTotalSteps(), value,
                Data.LastRecievedStep, Proto.Id);
    }

    protected override RulerEventData NewDataCreator(RulerEventModel model) => new(model);

    protected override void Update()
    {
        base.Update();
        if (Data.AlreadyShownFirstWindow || !_needToShowFirstWindow) return;
        _needToShowFirstWindow = false;
        Invite(Priority.RulerWindow, ShowFirstRulerWindow);
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause() || CheckTimesUp() || Data.CompletedSteps >= GetTotalSteps()) return;
        int added = GetRewardCount();
        // Checked before the steps are added, as the test looks ahead from the old position. From
        // 8 with 3 added, a mark at 10 counts as reached; from the new 11 it would be missed.
        bool isReached = IsMiniTargetReached(Data.CompletedSteps, added);
        Data.CompletedSteps = Math.Min(Data.CompletedSteps + added, GetTotalSteps());
        NewStepTextBubble = isReached;
        // Set before the statistic is sent, because GetRange reads this state to choose the
        // section that it reports.
        OpenState.SetOpen(isReached);
        EventAggregator.Invoke(new DailyItemsCollected(ItemsQuest, added));
        SendStatistic("ruler", "fill");
        if (!isReached) return;
        Features.Get<NotificationController>().SendPostEvent("ruler reward", ("State", "get"));
        ActionSystemController.AddAction(Priority.RulerRewardWindow, ShowRewardRulerWindow, canInvokeWithoutDelay: true);
    }

    /// <summary>Keeps the event while rewards can be collected. An open window ends it when it closes.</summary>
    protected override void TimesUp()
    {
        StopUpdates();
        SendStatistic("ruler", "times_up");
        if (HaveAnyReward()) ActionSystemController.AddAction(Priority.RulerRewardWindow, ShowRewardRulerWindow);
        else if (!SystemController.ViewManager.IsVisited(Proto.MainWindow))
        {
            // A player without any progress gets no announcement; the event just ends.
            if (Data.CompletedSteps > 0)
                EventTimesUpWindowController.Announce(LocalizationManager.GetTranslation("RulerEvent_Title"), Proto.Id, GetRemainingTime());
            Complete();
        }
    }

    protected override void EndForNextRun()
    {
        // Pays every reached reward while the event still exists, since Complete ends it.
        ReceiveGoalReward(int.MaxValue);
        Complete();
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        OpenState.OnOpenScene();
    }

    void ShowFirstRulerWindow(object? _)
    {
        if (OnPause()) _needToShowFirstWindow = true;
        else SystemController.ViewManager.Show(Proto.MainWindow);
    }

    void ShowRewardRulerWindow(object? _)
    {
        // Queues itself again during a pause, so the reward window is postponed and not lost.
        if (OnPause()) ActionSystemController.AddAction(Priority.RulerRewardWindow, ShowRewardRulerWindow);
        else SystemController.ViewManager.Show(Proto.MainWindow);
    }

    void SetCompletedSteps(int value)
    {
        // Values outside the ruler are ignored. Setting all three positions together leaves no
        // movement to animate.
        if (value >= 0 && value <= GetTotalSteps()) Data.CompletedSteps = Data.IconLastShownStep = Data.WinLastShownStep = value;
    }
}
