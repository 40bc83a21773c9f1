using analytics;
using clans;
using core;
using engine.tasks;
using level;
using model.config;
using model.content;
using model.events.local;
using model.user;
using popups;
using rewards;
using views;
using views.kit.badges;
using views.kit.characters;
using world;

namespace events.challengelevels;

/// <summary>
/// The Town Games: a few ordinary wins unlock a challenge, which is a level of a separate series that can be played once. Players who win all of
/// them get the grand prize.
/// </summary>
[Runs(LocalEventType.ChallengeLevels)]
public sealed partial class ChallengeLevelsEventController(ChallengeLevelsEventModel proto)
    : BaseLocalEventController<ChallengeLevelsEventData, ChallengeLevelsEventModel>(proto), IHaveCheats
{
    readonly UserGameData _levels = SystemController.User.gameData!;

    /// <summary>Whether windows still have to be queued: the final one, the first one, and the one after a lost challenge.</summary>
    bool _needToComplete = true, _needToShowFirstWindow = true, _needToShowWindowAfterLoose;

    /// <summary>Set when a challenge has just been unlocked.</summary>
    public OpenState OpenState { get; } = new();

    /// <summary>The reward of the current challenge, or of the last one that was won.</summary>
    public RewardModel? LevelReward { get; private set; }

    /// <summary>Whether all challenges were won, and the prize is waiting.</summary>
    public bool HasReward => Data.winCount >= Proto.steps.Count;

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("challenge", "NUMBER unlocks this challenge of the Town Games", TryMoveToIndex)];

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>A challenge that was left by closing the game counts as lost.</summary>
    public override void Init()
    {
        base.Init();
        if (!Data.levelIsOpened) return;
        Data.levelIsOpened = false;
        MoveToNextStep(win: false);
    }

    public override void BeginCelebration()
    {
        base.BeginCelebration();
        // If the game is killed, the player can repeat the challenge without unlocking it again.
        if (Data.levelIsOpened) Data.passedLevelCount = Proto.steps[Data.currentStep].levelCount;
        Data.levelIsOpened = false;
    }

    /// <summary>Whether every challenge has been played.</summary>
    public bool IsMax() => Data.currentStep >= Proto.steps.Count;

    public bool IsActive() => !OnPause() && !IsMax() && GetRemainingTime() > 0;
    public bool ChallengeLevelIsAvailable() => !IsMax() && !Data.needComplete && Data.passedLevelCount >= Proto.steps[Data.currentStep].levelCount;

    /// <summary>Returns null if the challenge does not exist.</summary>
    public RewardModel? GetRewardLevel(int step) => Proto.steps.ElementAtOrDefault(step)?.rewardModel;

    /// <summary>Switches to the series of challenges and opens the start window of the next one. The player can still go back.</summary>
    public async Task OpenLevel(Window withHide = Window.Empty)
    {
        if (Data.customGameData is not { } series || _levels.IsChallenge()) return;
        // A waiting invitation would otherwise offer the next challenge too early, and replace the result of this one.
        ActionSystemController.RemoveAction(Priority.ChallengeLevelsPreview);
        LevelReward = GetRewardLevel(Data.currentStep);
        series.LevelAttempt = 0;
        _levels.SetCustom(Proto.pseudoPostfix, series);
        OpenState.SetOpen(false);
        if (await Features.Get<StartLevelController>().LoadNextLevel()) Views.Show(Window.ChallengeLevelsStartMatch3Window, withHide: withHide);
        else await CloseLevel();
    }

    /// <summary>Returns to the usual levels.</summary>
    public Task CloseLevel()
    {
        StartLevelController.RestoreUsualLevels();
        return Features.Get<StartLevelController>().LoadNextLevel();
    }

    /// <summary>Called when the player has given up a challenge.</summary>
    public void Lose()
    {
        Data.levelIsOpened = false;
        _needToShowWindowAfterLoose = true;
        MoveToNextStep(win: false);
    }

    /// <summary>Ends the event if it is decided and the player has seen the result.</summary>
    public void Settle()
    {
        if (HasReward) GiveReward();
        else if (IsMax() || Data.needComplete) Complete();
    }

    public void SendStatistic(string name, string action, string state = "") => StatisticController.SendActionsEvent(
        name, action, (int)GetRemainingTime(), Proto.DurationInHours * 3600, Data.currentPackIndex, Data.currentStep, Data.passedLevelCount, Data.winCount,
        Proto.steps[Math.Min(Data.currentStep, Proto.steps.Count - 1)].levelCount, Proto.steps.Count, Proto.Id, state);

    protected override ChallengeLevelsEventData NewDataCreator(ChallengeLevelsEventModel model) => new(model);

    protected override void Update()
    {
        base.Update();
        if (Views.IsVisited(Proto.MainWindow) || Views.IsVisited(Window.ChallengeLevelsStartMatch3Window)) return;
        if (Data.needComplete)
        {
            if (_needToComplete)
                ActionSystemController.AddAction(Priority.ChallengeLevelsComplete, _ => Views.Show(Proto.MainWindow), canInvokeWithoutDelay: true);
            _needToComplete = false;
        }
        else if (!Data.alreadyShownFirstWindow && _needToShowFirstWindow)
        {
            _needToShowFirstWindow = false;
            QueueMainWindow();
        }
    }

    /// <summary>Only marks the end, because the player may be in a challenge, and has not seen the result yet.</summary>
    protected override void TimesUp()
    {
        if (Data.needComplete) return;
        Data.needComplete = true;
        SendStatistic("challenge", "times_up");
        BaseEventsController.TellIconsChanged();
    }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause()) return;
        Data.levelIsOpened = false;
        if (_levels.CheckPrefix(Proto.pseudoPostfix)) WinChallenge();
        else if (!Data.needComplete && !IsMax() && !ChallengeLevelIsAvailable())
        {
            Data.passedLevelCount++;
            SendStatistic("challenge", "fill");
            if (ChallengeLevelIsAvailable())
            {
                OpenState.SetOpen(true);
                Invite(Priority.ChallengeLevelsPreview, _ => OpenLevel().Forget());
            }
        }
        SaveData();
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        if (!OnPause()) OpenState.OnOpenScene();
    }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (OnPause()) return;
        Data.levelIsOpened = scene == Scene.Match3 && _levels.CheckPrefix(Proto.pseudoPostfix);
        if (Data.levelIsOpened) Data.passedLevelCount = Data.passedLevelCountPrev = 0;
        if (scene == Scene.Match3 || !_needToShowWindowAfterLoose) return;
        _needToShowWindowAfterLoose = false;
        QueueMainWindow();
    }

    protected override void EndForNextRun() => Settle();

    /// <summary>Gives the reward, which the window after the level shows and releases.</summary>
    void WinChallenge()
    {
        Data.winCount++;
        if (LevelReward is { } reward)
            Features.Get<RewardController>().ApplyReward(reward, RewardSource.CHALLENGE_LEVELS, new RewardStatisticData("challenge_levels", "completed_level"));
        MoveToNextStep(win: true);
        Features.Get<BubblesController>().AddNotificationBubble(Proto.BubbleNotifications?.Bubbles.Where(static bubble => bubble.Id == "Win") ?? []);
        SendStatistic("challenge", "win");
        QueueMainWindow();
    }

    /// <summary>Advances to the next challenge, because lost ones cannot be repeated.</summary>
    void MoveToNextStep(bool win)
    {
        if (OnPause() || IsMax()) return;
        Data.currentStep++;
        Data.passedLevelCount = Data.passedLevelCountPrev = 0;
        if (win) return;
        Data.customGameData!.MaxCompletedMatch3Level++;
        SendStatistic("challenge", "lose");
        SaveData();
    }

    void QueueMainWindow() => ActionSystemController.AddAction(Priority.ChallengeLevelsPreview, _ =>
    {
        Data.alreadyShownFirstWindow = true;
        Views.Show(Proto.MainWindow);
    }, canInvokeWithoutDelay: true);

    /// <summary>Saves the prize together with the end of the event.</summary>
    void GiveReward()
    {
        if (!IsCurrent) return;
        SystemController.UserController.StartTransaction();
        try
        {
            Features.Get<RewardController>().ApplyReward(new RewardWindowParameter
            {
                RewardModel = Proto.finalReward ?? new RewardModel(), RewardSource = RewardSource.CHALLENGE_LEVELS,
                RewardTextType = RewardTextType.FinalVictory, PresentType = rewards.PresentType.Present_4,
                RewardsWindowVFXTypes = [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti],
                RewardCharactersParameters = [new RewardCharacterParameters(SkeletonCharAssetsData.VuzWithMascotRewardCharacterAsset, CharacterPlacement.Left)],
            }, needWindow: true, new RewardStatisticData("challenge_levels", "main_window"));
            Complete();
        }
        finally
        {
            SystemController.UserController.CloseTransaction().Forget();
        }
        if (SystemController.User.clansData != null) Features.Get<ClansController>().ChatController.SendChallengeMessage().Forget();
    }

    void Complete()
    {
        ActionSystemController.RemoveAction(Priority.ChallengeLevelsPreview);
        ActionSystemController.RemoveAction(Priority.ChallengeLevelsComplete);
        CompleteEvent();
        SaveData();
    }

    void TryMoveToIndex(int index)
    {
        if (index < 1 || index > Proto.steps.Count) return;
        Data.customGameData!.MaxCompletedMatch3Level = Data.currentStep = Data.winCount = index - 1;
        Data.passedLevelCount = Proto.steps[Data.currentStep].levelCount;
    }
}
