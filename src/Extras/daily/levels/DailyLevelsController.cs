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
/// Offers one level per day from a separate series, with a reward for every cup of coffee. It can only be played once; players who give up or skip it
/// return to their usual levels.
/// </summary>
public sealed class DailyLevelsController : BaseController, ITutorialCustomConditionChecker, IPayForWin, IHaveWinWindow, IGlobalUpdatable, IDisposable
{
    /// <summary>Whether the level of the day waits for the player's next return to the town.</summary>
    bool _isPostponed;

    public DailyLevelsController()
    {
        SystemController.ViewManager.ScenePreShown += OfferOnReturn;
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
    }

    static DailyLevelsModel Model => SystemModel.DailyLevelsModel;
    static DailyLevelsData Data => SystemController.User.dailyLevels;
    static UserGameData Progress => SystemController.User.gameData!;

    public void Dispose()
    {
        SystemController.ViewManager.ScenePreShown -= OfferOnReturn;
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
    }

    /// <summary>Notices a new day that begins while the player is in the town.</summary>
    public void GlobalUpdate()
    {
        var views = SystemController.ViewManager;
        if (!_isPostponed && LevelKind.Current is (MainLevel or LevelCapLevel) && !views.IsShowingAnyWindow && !views.IsSwitchingScene
            && !Features.Get<StartLevelController>().levelLoading)
            OfferLevel(views.CurrentScene);
    }

    public static bool IsAvailable() => Model.available && !VersionUtility.IsMetaOffVersion();

    /// <summary>Whether the next level is the level of the day.</summary>
    public static bool IsNext() => IsAvailable() && Progress.CheckPrefix(Model.levelsPrefix);

    /// <summary>Called when today's level is over, won or not.</summary>
    /// <param name="skip">Whether it was not won. After several of these in a row, there is a break of some days.</param>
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
            StartLevelController.RestoreUsualLevels();
            Features.Get<StartLevelController>().LoadNextLevel().Forget();
            return;
        }
        Data.skipCount = 0;
        if (++Data.currentLevelIndex >= Model.maxLevelCount) Data.currentLevelIndex -= Model.repeatByLastLevelCount;
    }

    /// <summary>Lets the player's usual levels go first until the next return to the town, unless all are won.</summary>
    public void Postpone()
    {
        StartLevelController.RestoreUsualLevels();
        _isPostponed = Features.Get<StartLevelController>().CheckNextLevelExist();
    }

    /// <summary>Called when the player has won today's level.</summary>
    public void Win(LevelData level)
    {
        CompleteCurrent(skip: false);
        SendStatistic("daily_level", "win", CountCups(level));
    }

    /// <summary>Returns the rewards of a won level.</summary>
    /// <param name="goalCount">Number of cups of coffee.</param>
    public static List<IReward> GetRewards(int goalCount)
    {
        if (goalCount <= 0 || !IsAvailable() || Model.rewardModel?.Copy() is not { rewards: var rewards }) return [];
        for (int i = 0; i < Math.Min(rewards.Count, Model.rewardsCountByGoal.Count); i++)
            rewards[i].Value = (int)MathF.Round((goalCount + 1f) / Model.rewardsCountByGoal[i]);
        return rewards;
    }

    public IEnumerable<IReward> GetRewardsForWin(LevelData level) => level.isDaily ? GetRewards(CountCups(level)) : [];

    /// <summary>Shows the reward of the daily level, which is time with unlimited lives.</summary>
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

    void OfferOnReturn(Scene scene)
    {
        _isPostponed = false;
        OfferLevel(scene);
    }

    /// <summary>Selects the level of the day, after the scene has selected its own series. Does nothing while the clock is not verified.</summary>
    void OfferLevel(Scene scene)
    {
        if (scene is not (Scene.World or Scene.LevelCap) || !IsAvailable() || SystemController.User.MaxCompletedMatch3Level < Model.availableAtLevel
            || !Model.packsId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded)
            || ServerController.GetServerTimeInMilliseconds() is not { IsSync: true } now || GetDay(now) <= Data.lastDay) return;
        Progress.SetData(Model.levelsPrefix, Model.maxLevelCount, Data.currentLevelIndex, levelAttempts: 0);
        Features.Get<StartLevelController>().LoadNextLevel().Forget();
    }
}
