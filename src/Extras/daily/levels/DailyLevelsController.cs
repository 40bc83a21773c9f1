using analytics;
using core;
using engine.tasks;
using level;
using level.kinds;
using levelcap;
using match3.model;
using model.config;
using model.content;
using model.user;
using server;
using tutorial;

namespace daily.levels;

/// <summary>
/// Once a day the next level comes from a series of its own, which pays for every cup of coffee. It is played once: who gives it up or
/// skips it goes on where he was.
/// </summary>
public sealed class DailyLevelsController : BaseController, ITutorialCustomConditionChecker, IPayForWin, IHaveWinWindow, IGlobalUpdatable, IDisposable
{
    public DailyLevelsController()
    {
        SystemController.ViewManager.ScenePreShown += OfferLevel;
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
    }

    static DailyLevelsModel Model => SystemModel.DailyLevelsModel;
    static DailyLevelsData Data => SystemController.User.dailyLevels;
    static UserGameData Progress => SystemController.User.gameData!;

    public void Dispose()
    {
        SystemController.ViewManager.ScenePreShown -= OfferLevel;
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
    }

    /// <summary>A day may also begin while the player looks at his town.</summary>
    public void GlobalUpdate()
    {
        var views = SystemController.ViewManager;
        if (LevelKind.Current is (MainLevel or LevelCapLevel) && !views.IsShowingAnyWindow && !views.IsSwitchingScene
            && !Features.Get<StartLevelController>().levelLoading)
            OfferLevel(views.CurrentScene);
    }

    public static bool IsAvailable() => Model.available && !VersionUtility.IsMetaOffVersion();

    /// <summary>The level of the day is the next one.</summary>
    public static bool IsNext() => IsAvailable() && Progress.CheckPrefix(Model.levelsPrefix);

    /// <summary>Called when today's level is over, won or not.</summary>
    /// <param name="skip">It was not won. When that happens too often there are none for some days.</param>
    public void CompleteCurrent(bool skip)
    {
        if (!IsAvailable()) return;
        Data.lastDay = GetDay(ServerController.GetServerTimeInMilliseconds());
        if (skip)
        {
            if (++Data.skipCount >= Model.skipCountForDisable)
            {
                Data.skipCount = 0;
                Data.lastDay += Model.waitingDayCountAfterSkip;
            }
            if (SystemController.ViewManager.LastMetaScene == Scene.LevelCap) Features.Get<LevelCapController>().SetupLevels();
            else Progress.Reset();
            Features.Get<StartLevelController>().LoadNextLevel().Forget();
            return;
        }
        Data.skipCount = 0;
        if (++Data.currentLevelIndex >= Model.maxLevelCount) Data.currentLevelIndex -= Model.repeatByLastLevelCount;
    }

    /// <summary>The player has won today's level.</summary>
    public void Win(LevelData level)
    {
        CompleteCurrent(skip: false);
        SendStatistic("daily_level", "win", CountCups(level));
    }

    /// <summary>What a won level pays.</summary>
    /// <param name="goalCount">The cups of coffee.</param>
    public static List<IReward> GetRewards(int goalCount)
    {
        if (goalCount <= 0 || !IsAvailable() || Model.rewardModel?.Copy() is not { rewards: var rewards }) return [];
        for (int i = 0; i < Math.Min(rewards.Count, Model.rewardsCountByGoal.Count); i++)
            rewards[i].Value = (int)MathF.Round((goalCount + 1f) / Model.rewardsCountByGoal[i]);
        return rewards;
    }

    public IEnumerable<IReward> GetRewardsForWin(LevelData level) => level.isDaily ? GetRewards(CountCups(level)) : [];

    /// <summary>Levels of the day pay in time.</summary>
    public bool TryShowWinWindow(LevelData level, Action<Window> next)
    {
        if (!level.isDaily || level.winReward?.GetRewardByType(RewardType.endlessLive) is not { } time) return false;
        SystemController.ViewManager.Show<DailyLevelsMagicTimeWindowController, DailyLevelMtWindowParams>(
            Window.DailyLevelsMagicTimeWindow, new DailyLevelMtWindowParams(CountCups(level), time.Value, () => next(Window.DailyLevelsMagicTimeWindow)));
        return true;
    }

    string ITutorialCustomConditionChecker.TutorialName => "DailyLevel";

    public bool IsTutorialStartConditionTrue(string parameter) => LevelKind.Current is DailyLevel;

    public static void SendStatistic(string name, string action, int count = 0, string text = "")
    {
        if (IsAvailable()) StatisticController.SendActionsEvent(name, action, Data.currentLevelIndex, count, text);
    }

    static int CountCups(LevelData level) => level.goals.Find(static goal => goal.type == GoalData.GOAL_TYPE.COFFEE)?.Reached ?? 0;

    static int GetDay(UserTimeSync now) => TimeUtility.GetCurrentDay(now.ServerLocalTime, atHour: 0);

    /// <summary>The scene has just turned to its own series. A clock that nobody has checked brings nothing.</summary>
    void OfferLevel(Scene scene)
    {
        if (scene is not (Scene.World or Scene.LevelCap) || !IsAvailable() || SystemController.User.MaxCompletedMatch3Level < Model.availableAtLevel
            || !Model.packsId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded)
            || ServerController.GetServerTimeInMilliseconds() is not { IsSync: true } now || GetDay(now) <= Data.lastDay) return;
        Progress.SetData(Model.levelsPrefix, Model.maxLevelCount, Data.currentLevelIndex, levelAttempts: 0);
        Features.Get<StartLevelController>().LoadNextLevel().Forget();
    }
}
