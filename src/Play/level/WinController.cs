using System.Globalization;
using analytics;
using core;
using engine;
using engine.tasks;
using hud;
using level.kinds;
using match3.model;
using model.config;
using model.content;
using model.user;
using rewards;

namespace level;

/// <summary>
/// Counts won levels. That happens when the celebration is over, because it pays further coins. Until then the win is kept in the player's state, so
/// that it counts even if the game is killed.
/// </summary>
public sealed class WinController : BaseController
{
    /// <summary>Maximum number of seconds for which the start of the game waits for events that may count a win.</summary>
    const float EventsPatience = 5;

    static UserGameData Progress => SystemController.User.gameData!;

    /// <summary>Called as soon as the last goal is reached, while pieces are still moving.</summary>
    public static void Begin(LevelData level, int coins)
    {
        // Closing the game counts a win at once, and some frames still follow.
        if (level.winReward != null) return;
        LifeController.SetLevelOpened(false);
        foreach (var feature in Features.All<IFollowWin>()) feature.BeginCelebration();
        // Levels that cost nothing can be repeated instead.
        SystemController.User.celebratedWin = LevelKind.Current.IsFree ? null : new CelebratedWin
        {
            place = SystemController.ViewManager.LastMetaScene, time = SystemModel.ServerTime,
            multiplier = Features.Get<RewardsMultiplierController>().GetOnlyMultiplier(), movesLeft = level.MovesCount,
        };
        Store(level, coins);
    }

    /// <summary>Saves what the level has brought so far, unless the win has been counted already.</summary>
    public static void Store(LevelData level, int coins)
    {
        if (SystemController.User.celebratedWin is { } win)
            (win.reward, win.collected) = (GetReward(level, coins), new Dictionary<LevelData.AdditionalGoalType, int>(level.AdditionalGoals));
        SystemController.UserController.SaveUserData(sendServer: false).Forget();
    }

    /// <summary>Whether the game is starting with an interrupted win that came before the end of an event.</summary>
    /// <param name="timeLeft">Milliseconds until that end; negative after it.</param>
    public static bool IsCatchingUpInTime(long timeLeft) =>
        SystemController.ViewManager.CurrentScene == Scene.NONE && SystemController.User.celebratedWin is { time: > 0 } win
        && win.time <= SystemModel.ServerTime + timeLeft;

    /// <summary>Gives the level's reward and counts the level, once.</summary>
    public static void Take(LevelData level, int coins)
    {
        if (level.winReward == null) Take(level, GetReward(level, coins));
    }

    /// <summary>Called at start-up. Counts a win whose celebration was interrupted, and then prepares the next level.</summary>
    public static async Task CatchUp()
    {
        if (SystemController.User.celebratedWin is not { } win) return;
        await Task.WhenAny(Task.WhenAll(Features.All<IResumeAtStart>().Select(static feature => feature.Resumed)), Wait.Seconds(EventsPatience));
        // The place may not be available now. The win then counts at a later start.
        if (win.place != Scene.World && !Features.All<IHaveLevels>().Any(home => home.Place == win.place)) return;
        await GoTo(win.place);
        if (SystemController.User.LevelData is { } level)
        {
            foreach (var (type, count) in win.collected) level.SetAdditionalGoalCount(type, count);
            level.MovesCount = win.movesLeft ?? level.MovesCount;
            Features.Get<RewardsMultiplierController>().SaveForWin(win.multiplier);
            Take(level, win.reward);
            Features.Get<RewardController>().ReleaseReward(RewardSource.LEVEL_REWARD);
            Features.Get<HUDMagicTimeController>().ExpectAtStart();
        }
        await GoTo(Scene.World);

        static async Task GoTo(Scene place)
        {
            SystemController.ViewManager.StartFrom(place);
            StartLevelController.RestoreUsualLevels();
            await Features.Get<StartLevelController>().LoadNextLevel();
        }
    }

    static RewardModel GetReward(LevelData level, int coins)
    {
        var reward = RewardModel.OfCoins(coins);
        if (LevelKind.Current.PaysStar) reward.rewards.Add(new StarsRewardItem { type = RewardType.stars, stars = 1 });
        foreach (var feature in Features.All<IPayForWin>()) AddRewards(feature, level, reward);
        reward.rewards = reward.rewards.Collapse();
        return reward;
    }

    static void Take(LevelData level, RewardModel reward)
    {
        var users = SystemController.UserController;
        // Saves the reward and the progress together, or neither.
        users.StartTransaction();
        try
        {
            Apply(level, reward);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "The reward of a level");
        }
        finally
        {
            users.CloseTransaction().Forget();
        }
    }

    static void Apply(LevelData level, RewardModel reward)
    {
        var kind = LevelKind.Current;
        SystemController.User.celebratedWin = null;
        SystemController.User.PreviousLevelDifficult = Features.Get<StartLevelController>().GetLevelDifficult();
        level.winReward = reward;
        string levelNumber = Progress.MaxCompletedMatch3Level.ToString(CultureInfo.InvariantCulture);
        Features.Get<RewardController>().ApplyReward(reward, RewardSource.LEVEL_REWARD, new RewardStatisticData("level", levelNumber));
        Progress.MaxCompletedMatch3Level++;
        kind.Win();
        StatisticController.SendLevelEvent("win");
        LifeController.SetLevelOpened(false);
        Progress.LevelAttempts = 0;
    }

    /// <summary>Adds the rewards of a feature. If it fails, the player only misses these.</summary>
    static void AddRewards(IPayForWin feature, LevelData level, RewardModel reward)
    {
        try
        {
            reward.rewards.AddRange([.. feature.GetRewardsForWin(level)]);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"What {feature.GetType().Name} pays for a win");
        }
    }
}
