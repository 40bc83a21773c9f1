using analytics;
using core;
using engine.tasks;
using hud;
using level;
using match3.model;
using model.config;
using model.content;
using model.events.local;
using popups;
using rewards;
using tutorial;

namespace events.treasurehunt;

/// <summary>Won levels bring bananas or kites, which fill one chest after another.</summary>
[Runs(LocalEventType.TreasureHunt)]
public sealed partial class TreasureHuntEventController(TreasureHuntEventModel proto)
    : BaseLocalEventController<TreasureHuntEventData, TreasureHuntEventModel>(proto), IHaveCheats
{
    bool _needToShowFirstWindow = true;

    /// <summary>The result of the last level, until the HUD has shown it.</summary>
    public TreasureHuntMTParameters? MTParams { get; private set; }

    /// <summary>The current chest; null when all are full.</summary>
    public TreasureHuntEventStepModel? CurrentStep => Proto.StepsProto.ElementAtOrDefault(Data.currentStep);

    /// <summary>The step that the window last showed.</summary>
    public int ShownStep { get; set; }

    public LevelData.AdditionalGoalType GoalType => Proto.GoalType;
    public bool IsForBananas => GoalType == LevelData.AdditionalGoalType.Banana;

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("hunt", "NUMBER adds items to the treasure hunt", Collect)];

    /// <summary>
    /// Gives rewards that the stored items already cover, for example after the steps have been reconfigured. Also shows those of the last level if the
    /// game was closed before the player returned from it.
    /// </summary>
    public override void Init()
    {
        base.Init();
        ShownStep = Data.currentStep;
        var unseen = Proto.StepsProto.Take(Data.currentStep).TakeLast(Data.unseenSteps).SelectMany(static step => step.rewardModel?.rewards ?? []).ToArray();
        var added = TakeReachedRewards();
        ApplyRewards(added);
        Data.unseenSteps = 0;
        IReward[] reached = [.. unseen, .. added];
        if (reached.Length == 0) return;
        ActionSystemController.AddAction(
            Priority.TreasureHuntWindowAfterEnter, _ => RewardController.Present(GetRewardWindow(reached)).Forget(),
            blockByLimit: false, canInvokeWithoutDelay: true);
    }

    /// <summary>Returns the number of items for winning the level.</summary>
    public int GetCollectedCount() =>
        (SystemController.User.LevelData?.AdditionalGoalCount(GoalType) ?? 0) * Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    /// <summary>Returns the last step that this many items complete, or -1.</summary>
    public int GetRewardStep(int collectedGoals)
    {
        int step = Data.currentStep;
        for (; step < Proto.StepsProto.Count && collectedGoals >= Proto.StepsProto[step].goalsCount; step++)
            collectedGoals -= Proto.StepsProto[step].goalsCount;
        return step > Data.currentStep ? step - 1 : -1;
    }

    /// <summary>Returns the rewards window for the content of the chests.</summary>
    public RewardWindowParameter GetRewardWindow(IReadOnlyList<IReward> rewards) => new()
    {
        RewardModel = new RewardModel { id = Proto.Id, rewards = [.. rewards] }, RewardSource = RewardSource.TREASURE_HUNT, BeforeCanStartFlyDelay = 0.7f,
        PresentType = IsForBananas ? PresentType.Present_2 : PresentType.Present_1,
        RewardTextType = IsForBananas ? RewardTextType.BananaPrize
            : GoalType == LevelData.AdditionalGoalType.UseRocket ? RewardTextType.PropellerPrize
            : RewardTextType.Reward,
    };

    public void SendStatistic(string name, string action, int step = 0, string window = "")
    {
        var steps = Proto.StepsProto;
        int current = CurrentStep?.goalsCount ?? steps.LastOrDefault()?.goalsCount ?? 0;
        int total = Data.collectedGoals + steps.Take(Data.currentStep).Sum(static passed => passed.goalsCount);
        StatisticController.SendActionsEvent(
            name, action, 0, (int)GetRemainingTime(), Data.collectedGoals, total, current, steps.Sum(static all => all.goalsCount),
                Data.currentStep, steps.Count, step, Proto.Id, GoalType.ToString(), "", window, "");
    }

    protected override TreasureHuntEventData NewDataCreator(TreasureHuntEventModel model) => new(model);

    protected override void Update()
    {
        base.Update();
        if (IsArriving()) return;
        if (MTParams != null)
        {
            // Nothing on the HUD could show it.
            MTParams = null;
            Features.Get<RewardController>().ReleaseReward(RewardSource.TREASURE_HUNT);
        }
        if (CurrentStep == null) Complete();
        else if (!Data.alreadyShownFirstWindow) PresentItself();
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (!OnPause() && !CheckTimesUp()) Collect(GetCollectedCount());
    }

    /// <summary>Shows the result of the last level before the event ends.</summary>
    protected override void TimesUp()
    {
        if (MTParams != null || IsArriving()) return;
        StopUpdates();
        SendStatistic("treasure_hunt", "times_up");
        if (Data.currentStep + Data.collectedGoals > 0) EventTimesUpWindowController.Announce(Title, Proto.Id, GetRemainingTime());
        Complete();
    }

    static bool IsArriving() => Features.Get<HUDMagicTimeController>() is { IsPlaying: true } or { WillPlayOnThisScene: true };

    void Collect(int count)
    {
        if (count < 1 || CurrentStep == null) return;
        var (step, goals) = (Data.currentStep, Data.collectedGoals);
        Data.collectedGoals += count;
        var reached = TakeReachedRewards();
        MTParams = new TreasureHuntMTParameters(step, goals, count, reached);
        Data.unseenSteps += Data.currentStep - step;
        ApplyRewards(reached);
        SendStatistic("treasure_hunt", "fill");
    }

    /// <summary>Advances past all full chests, and returns their content.</summary>
    List<IReward> TakeReachedRewards()
    {
        var reached = new List<IReward>();
        for (; CurrentStep is { } step && Data.collectedGoals >= step.goalsCount; Data.currentStep++)
        {
            reached.AddRange(step.rewardModel?.rewards ?? []);
            Data.collectedGoals -= step.goalsCount;
        }
        return reached;
    }

    /// <summary>Gives the rewards. The counters only show them after the window.</summary>
    void ApplyRewards(List<IReward> reached)
    {
        if (reached.Count > 0)
            Features.Get<RewardController>().ApplyReward(
                new RewardModel { id = Proto.Id, rewards = reached }, RewardSource.TREASURE_HUNT, new RewardStatisticData("treasure_hunter", Proto.Id));
    }

    /// <summary>Introduces the event, unless the player has already collected something. A lesson about its icon does so instead.</summary>
    void PresentItself()
    {
        if (Data.collectedGoals > 0 || Data.currentStep > 0 || Features.Get<TutorialController>().WillExplainIcon(Proto.IconPrefab))
        {
            Data.alreadyShownFirstWindow = true;
            ActionSystemController.RemoveAction(Priority.TreasureHuntWindow);
        }
        else if (_needToShowFirstWindow)
        {
            _needToShowFirstWindow = false;
            Invite(Priority.TreasureHuntWindow, ShowThFirstWindow);
        }
    }

    void ShowThFirstWindow(object? _)
    {
        if (OnPause()) _needToShowFirstWindow = true;
        else
        {
            Data.alreadyShownFirstWindow = true;
            SystemController.ViewManager.Show(Window.TreasureHuntWindow);
        }
    }

    void Complete()
    {
        ActionSystemController.RemoveAction(Priority.TreasureHuntWindow);
        foreach (var window in new[] { Window.TreasureHuntWindow, Proto.MainWindow })
            if (SystemController.ViewManager.IsShowing(window)) SystemController.ViewManager.Hide(window);
        CompleteEvent();
        SaveData();
    }
}
