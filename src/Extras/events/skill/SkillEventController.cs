using System.Globalization;
using analytics;
using core;
using daily.quests;
using level.kinds;
using model.config;
using model.content;
using model.events.local;
using model.user;
using popups;
using profile;
using rewards;
using settings;
using tutorial;
using views;
using views.kit.badges;

namespace events.skill;

/// <summary>
/// The old tower: every won level leads up by one floor. A few losses are forgiven, then the player falls to the last safe floor. The chests of
/// reached floors can be opened at any time.
/// </summary>
[Runs(LocalEventType.SkillEvent)]
public sealed partial class SkillEventController(SkillEventModel proto)
    : BaseLocalEventController<SkillEventData, SkillEventModel>(proto), IHaveCheats, IHaveDailyItems, ITutorialActionWindow
{
    readonly UserGameData _levels = SystemController.User.gameData!;

    /// <summary>Set when a chest has just been reached.</summary>
    public OpenState OpenState { get; } = new();

    /// <summary>The floor whose chest was last opened, to which the tower scrolls; -1 for none.</summary>
    public int LastOpenChest { get; set; } = -1;

    /// <summary>The current step of the introductory tutorial; -1 outside it. At 0, the tower explains itself after it has first been shown.</summary>
    public int StartTutorialStep { get; set; } = -1;

    public IEnumerable<Cheat> Cheats =>
    [
        Cheat.Counted("climb", "NUMBER climbs this many floors of the tower",
            static count => Repeat(count, static tower => tower.TryIncrementCompletedLevels())),
        Cheat.Counted("slip", "NUMBER loses this many levels, as counted by the tower", static count => Repeat(count, static tower => tower.FailLevel())),
    ];

    public DailyQuestType ItemsQuest => DailyQuestType.GetSkillItems;

    int Top => Proto.Levels.Count - 1;

    /// <summary>Whether a lost level costs nothing, because the player has unlimited lives.</summary>
    static bool IsLossFree => LevelKind.Current.CostsLife && SystemController.User.additionalLives.IsEndless(LifeDataType.Default);

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>A level that was left by closing the game counts as lost.</summary>
    public override void Init()
    {
        base.Init();
        Data.freeReviveCount = Proto.FreeReviewCount;
        if (Data.isLevelOpened)
        {
            Data.isLevelOpened = false;
            FailLevel();
        }
        if (Data.startAutoshown == AutoshowState.Shown) return;
        Data.startAutoshown = AutoshowState.Requested;
        ShowItself();
    }

    public override void BeginCelebration()
    {
        base.BeginCelebration();
        Data.isLevelOpened = false;
    }

    /// <param name="parameter">The step of the tutorial.</param>
    public Task CustomTutorialAction(string parameter)
    {
        if (int.TryParse(parameter, NumberStyles.Integer, CultureInfo.InvariantCulture, out int step)) StartTutorialStep = step;
        return Task.CompletedTask;
    }

    public bool CanCollect(int count, long time) => GetRemainingTime() >= time && Data.completedLevelCount + count <= Top;

    public bool ReachedMaxLevel() => Data.completedLevelCount >= Top;
    public bool IsLevelRewardReached(int level) => Data.completedLevelCount >= level;
    public bool IsLevelRewardClaimed(int level) => Data.claimedLevelsRewards.Contains(level);
    public bool ContainsReachedAndUnreceivedRewards() => GetClaimable().Any();
    public bool AllRewardsReceived() => Proto.Levels.Index().All(floor => floor.Item.Reward == null || IsLevelRewardClaimed(floor.Index));

    /// <summary>Returns the safe floor to which the player would fall.</summary>
    public int PrevCheckPoint(int level) => Math.Max(Proto.Levels.FindLastIndex(Math.Clamp(level, 0, Top), static floor => floor.IsCheckPoint), 0);

    /// <summary>Returns -1 if there is none above.</summary>
    public int NextCheckPoint(int level) => level >= Top ? -1 : Proto.Levels.FindIndex(level + 1, static floor => floor.IsCheckPoint);

    /// <summary>Returns the completed share of the way between two safe floors, or to the top.</summary>
    public float GetSectionProgress(int level)
    {
        int from = PrevCheckPoint(level), to = NextCheckPoint(level) is var next and >= 0 ? next : Top;
        return to == from ? 1 : Math.Clamp((float)(level - from) / (to - from), 0, 1);
    }

    /// <summary>Returns the content of a floor's chest, without portraits that the player already has.</summary>
    public RewardModel? GetReward(int level)
    {
        var reward = Proto.Levels[level].Reward;
        return level < Top || reward == null ? reward
            : new RewardModel
            {
                id = reward.id,
                rewards = reward.rewards.FindAll(static item => item is not UserIconRewardItem icon || !Features.Get<ProfileController>().IsProfileOpen(icon.iconId)),
            };
    }

    /// <summary>Opens the chest of a reached floor. The tower opens again afterwards while there are more.</summary>
    public void ClaimReward(int level)
    {
        if (!IsLevelRewardReached(level) || IsLevelRewardClaimed(level) || GetReward(level) is not { } reward) return;
        Data.claimedLevelsRewards.Add(level);
        LastOpenChest = level;
        Give(reward, level.ToString(CultureInfo.InvariantCulture), isTop: level == Top,
            ContainsReachedAndUnreceivedRewards() ? Proto.MainWindow : Window.Empty);
        if (AllRewardsReceived()) Features.Get<NotificationController>().SendPostEvent("tower", ("State", "claim"));
        // After the event, the player can reach no more floors.
        else if (!CheckTimesUp() || ContainsReachedAndUnreceivedRewards()) return;
        Complete();
    }

    /// <summary>Opens all reached chests at once.</summary>
    public void ClaimReachedAndUnclaimedRewards()
    {
        int[] floors = [.. GetClaimable()];
        if (floors.Length == 0) return;
        var rewards = floors.SelectMany(level => GetReward(level)!.rewards).ToList().Collapse();
        Data.claimedLevelsRewards.AddRange(floors);
        Give(new RewardModel { rewards = rewards }, "Complete", ReachedMaxLevel(), Window.Empty);
        if (AllRewardsReceived()) Features.Get<NotificationController>().SendPostEvent("tower", ("State", "claim"));
    }

    /// <summary>Gives all reached rewards, and ends the event once. It stays if only an unverified clock says that its time is up.</summary>
    public void Complete()
    {
        if (!IsCurrent) return;
        ClaimReachedAndUnclaimedRewards();
        if (!CanEnd && !AllRewardsReceived()) return;
        if (ReachedMaxLevel()) SystemController.User.userProfile.SkillEventCompleteCount++;
        ClearAutoshow();
        CompleteEvent((float)Data.completedLevelCount / Top * 100);
        SaveData();
    }

    /// <summary>Cancels the automatic opening of the window.</summary>
    public static void ClearAutoshow() => ActionSystemController.RemoveAction(Priority.SkillEventAutoshowWin);

    public void SendStatistic(string name, string action, int isWin = 0, int chest = 0, int isChestOpen = 0, int isUnlocked = 0)
    {
        int current = Data.completedLevelCount, before = PrevCheckPoint(current);
        StatisticController.SendActionsEvent(
            name, action, (int)GetRemainingTime(), current - before, current, isWin, Data.freeReviveCount, NextCheckPoint(current) - before, Top,
                chest, isChestOpen, isUnlocked);
    }

    protected override SkillEventData NewDataCreator(SkillEventModel model) => new(model);

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause()) return;
        Data.isLevelOpened = false;
        if (!CheckTimesUp() && (!_levels.IsCustomGameData() || _levels.IsLevelCap())) TryIncrementCompletedLevels();
    }

    /// <summary>Another attempt at the same level can be lost as well.</summary>
    protected override void OnLevelAttemptsChanged(int value)
    {
        if (value > 0 && !OnPause() && Views.CurrentScene == Scene.Match3) Data.isLevelOpened = true;
    }

    protected override void OnLevelLost()
    {
        if (OnPause() || CheckTimesUp()) return;
        if (IsLossFree) Data.isLevelOpened = false;
        else FailLevel();
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        OpenState.OnOpenScene();
    }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (OnPause()) return;
        if (scene != Scene.Match3 && CanEnd && CheckTimesUp()) Settle();
        Data.isLevelOpened = scene == Scene.Match3;
    }

    protected override void TimesUp()
    {
        StopUpdates();
        SendStatistic("skill_event", "times_up");
        Settle();
    }

    protected override void EndForNextRun() => Complete();

    static void Repeat(int count, Action<SkillEventController> step)
    {
        if (Features.Find<SkillEventController>() is not { } tower) return;
        for (int i = 0; i < count; i++) step(tower);
    }

    IEnumerable<int> GetClaimable() =>
        Enumerable.Range(0, Data.completedLevelCount + 1).Where(level => Proto.Levels[level].Reward != null && !IsLevelRewardClaimed(level));

    void TryIncrementCompletedLevels()
    {
        if (ReachedMaxLevel()) return;
        var floor = Proto.Levels[++Data.completedLevelCount];
        Data.topReachedPos = Math.Max(Data.topReachedPos, Data.completedLevelCount);
        Data.NeedToShowIncreaseMT = true;
        if (floor.IsCheckPoint) Data.freeReviveCount = Proto.FreeReviewCount;
        if (floor.Reward != null)
        {
            OpenState.SetOpen(true);
            Features.Get<NotificationController>().SendPostEvent("tower", ("State", "get"));
        }
        if (floor.NeedAutoshow) ShowItself();
        EventAggregator.Invoke(new DailyItemsCollected(ItemsQuest, 1));
        SendStatistic("skill_event", "fill", isWin: 1);
        SaveData();
    }

    /// <summary>Counts a loss. On safe floors and at the top it has no effect.</summary>
    void FailLevel()
    {
        // Count each level only once.
        Data.isLevelOpened = false;
        if (ReachedMaxLevel() || Proto.Levels[Data.completedLevelCount].IsCheckPoint) return;
        if (--Data.freeReviveCount <= 0)
        {
            Data.completedLevelCount = PrevCheckPoint(Data.completedLevelCount);
            Data.freeReviveCount = Proto.FreeReviewCount;
            Data.NeedToShowDecreaseMT = true;
            if (Data.failAutoshown == AutoshowState.None)
            {
                Data.failAutoshown = AutoshowState.Requested;
                ShowItself();
            }
        }
        SendStatistic("skill_event", "fill");
    }

    void Give(RewardModel reward, string id, bool isTop, Window next) => Features.Get<RewardController>().ApplyReward(new RewardWindowParameter
    {
        RewardModel = reward, RewardSource = RewardSource.SKILL_EVENT_LEVEL, LongRewardsEndWaiting = true,
        RewardTextType = isTop ? RewardTextType.GrandPrize : RewardTextType.WellDone,
        MainRewardDescription = isTop ? LocalizationManager.GetTranslation("SkillEvent_TopReward") : "",
        RewardsWindowVFXTypes = isTop ? [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti] : [RewardsWindowVFXType.FireworksSingle],
        PresentType = isTop ? PresentType.Present_4 : PresentType.Present_3,
    }, needWindow: true, new RewardStatisticData("skill", id), withHideWindow: Views.IsShowing(Proto.MainWindow) ? Proto.MainWindow : Window.Empty,
    openAfter: next);

    /// <summary>Keeps the event while rewards can be collected. An open window ends it when it closes.</summary>
    void Settle()
    {
        if (ContainsReachedAndUnreceivedRewards()) ShowItself();
        else if (!Views.IsVisited(Proto.MainWindow)) Complete();
    }

    /// <summary>Opens the tower automatically.</summary>
    void ShowItself() => ActionSystemController.AddAction(Priority.SkillEventAutoshowWin, _ => Views.Show(Proto.MainWindow), canInvokeWithoutDelay: true);
}
