using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using views;

namespace rewards;

/// <summary>Origin of a reward, for statistics.</summary>
/// <param name="Id">Identifies the action that was rewarded.</param>
public readonly record struct RewardStatisticData(string Source, string Id);

/// <summary>Gives rewards to the player. Rewards given under a source count at once, but counters only show them when the source is released.</summary>
public sealed class RewardController : BaseController, IDisposable
{
    readonly List<RewardSource> _rewardsInProcess = [];
    readonly CancellationTokenSource _end = new();

    readonly OrderedDictionary<RewardType, Func<RewardSource, float, Task>> _releasers = new()
    {
        [RewardType.money] = static (source, delay) => User.money.ReleaseDelayedMoney(source, delay),
        [RewardType.stars] = static (source, delay) => User.stars.ReleaseDelayedStars(source, delay),
        [RewardType.endlessLive] = static (source, delay) => User.additionalLives.ReleaseDelayedEndless(LifeDataType.Default, source, delay),
        [RewardType.life] = static (source, delay) => User.additionalLives.ReleaseLives(source, delay),
        [RewardType.rewards_multiplier] = static (source, delay) => User.rewardsMultiplierUserData.ReleaseDelayedEndless(source, delay),
        [RewardType.endlessStart_Booster] = static (source, delay) => Task.WhenAll(
            User.start_boosters.Select(booster => booster.ReleaseDelayedEndless(source, delay))),
        [RewardType.booster] = static (source, delay) => Task.WhenAll(User.boosters.Select(booster => booster.ReleaseDelayedEndless(source, delay))),
        [RewardType.hub_keys] = static (source, delay) => User.HubEvents.keysData.ReleaseDelayed(source, delay),
    };

    static UserData User => SystemController.User;

    /// <summary>Discards the rewards windows that still wait, because they belong to the last player.</summary>
    public void Dispose() => _end.Cancel();

    /// <summary>Gives a reward that the current scene or window presents. It then calls <see cref="ReleaseReward(RewardSource, float)"/>.</summary>
    /// <param name="forceRelease">Whether counters show it at once.</param>
    public void ApplyReward(RewardModel reward, RewardSource source, RewardStatisticData statisticData, bool forceRelease = false) =>
        ApplyReward(new RewardWindowParameter { RewardModel = reward, RewardSource = source }, needWindow: false, statisticData, forceRelease);

    /// <param name="needWindow">Whether to show the rewards window, which also releases the reward. Otherwise the caller does.</param>
    /// <param name="forceRelease">Whether counters show it at once.</param>
    /// <param name="closedCallbackReceiver">Called when the window closes.</param>
    /// <param name="openAfter">The window that opens next.</param>
    public void ApplyReward(
        RewardWindowParameter reward, bool needWindow, RewardStatisticData statisticData, bool forceRelease = false,
        IWindowClosedCallbackReceiver? closedCallbackReceiver = null, Window withHideWindow = Window.Empty, Window openAfter = Window.Empty)
    {
        reward.RewardModel = new RewardModel { id = reward.RewardModel.id, rewards = PrepareRewards(reward.RewardModel.rewards, statisticData) };
        reward.OpenAfterWindow = openAfter;
        if (needWindow && HasView(reward)) ShowWindow(reward, closedCallbackReceiver, withHideWindow).Forget();
        else if (needWindow) Log.Error("Call apply rewards with param needWindow but without displayed rewards");
        reward.RewardModel.Apply(User, reward.RewardSource, SystemController);
        _rewardsInProcess.Add(reward.RewardSource);
        if (forceRelease) ReleaseReward(reward.RewardSource);
        if (string.IsNullOrEmpty(statisticData.Source)) Log.Error("Need to set reward source! Please check possibility of adding additional reward id");
        SendRewardStatistics(statisticData, reward.RewardModel.rewards);
        SystemController.UserController.SaveUserData().Forget();
    }

    /// <summary>Removes medals while no battle pass is active, and cards before the album is unlocked.</summary>
    public static List<IReward> PrepareRewards(IEnumerable<IReward> rewards, RewardStatisticData statisticData)
    {
        var given = rewards.ToLookup(static reward => reward.CanDisplay(SystemController));
        foreach (var useless in given[false])
            StatisticController.SendActionsEvent("reward", "remove", useless.Type.ToString(), statisticData.Source, statisticData.Id);
        return [.. given[true]];
    }

    /// <param name="isFast">Whether it was collected without the rewards window.</param>
    public static void SendRewardStatistics(RewardStatisticData data, IEnumerable<IReward> rewards, bool isFast = false)
    {
        foreach (var reward in rewards)
        {
            bool isEndless = reward.Type is RewardType.endlessLive or RewardType.endlessStart_Booster;
            StatisticController.SendRewardEvent(data.Source, data.Id, reward.SubType, isEndless, reward.Value, isFast);
        }
    }

    /// <summary>Whether rewards under this source have not been released yet.</summary>
    public bool RewardsInProgress(RewardSource source) => _rewardsInProcess.Contains(source);

    /// <summary>Lets counters show the rewards of a source, after the given number of seconds.</summary>
    public void ReleaseReward(RewardSource source, float delay = 0)
    {
        Release(source, delay).Forget();
        _rewardsInProcess.Remove(source);
    }

    /// <summary>Lets counters show all rewards, even if the player has not seen their presentation yet.</summary>
    public void ReleaseAll()
    {
        foreach (var source in _rewardsInProcess.ToArray()) ReleaseReward(source);
    }

    /// <summary>Lets counters show the rewards of one type from a source.</summary>
    public void ReleaseReward(RewardType type, RewardSource source, float delay = 0)
    {
        if (_releasers.TryGetValue(type, out var release)) release(source, delay).Forget();
    }

    /// <summary>Shows the rewards window for rewards that the player already has. Completes when it closes.</summary>
    public static async Task Present(RewardWindowParameter reward, Window withHide = Window.Empty)
    {
        // Medals without a pass and cards without an album were not given.
        var given = reward.RewardModel.rewards.FindAll(static item => item.CanDisplay(SystemController));
        reward.RewardModel = new RewardModel { id = reward.RewardModel.id, rewards = given };
        if (!HasView(reward)) return;
        var closed = new TaskCompletionSource();
        reward.CloseCallback = closed.SetResult;
        Features.Get<RewardController>().ShowWindow(reward, receiver: null, withHide).Forget();
        await closed.Task;
    }

    /// <summary>Unlimited time only starts to run now, which changes the player's state once more.</summary>
    async Task Release(RewardSource source, float delay)
    {
        await Task.WhenAll(_releasers.Values.Select(release => release(source, delay)));
        await SystemController.UserController.SaveUserData();
    }

    /// <summary>Whether the window would show anything.</summary>
    static bool HasView(RewardWindowParameter reward) => reward.RewardModel.rewards.Exists(static item => item.IsView);

    /// <summary>Opens the window when all earlier rewards have been shown.</summary>
    /// <param name="withHide">The window to replace. It closes at once, so that another tap on it does nothing.</param>
    async Task ShowWindow(RewardWindowParameter reward, IWindowClosedCallbackReceiver? receiver, Window withHide)
    {
        var views = SystemController.ViewManager;
        if (views.IsVisited(Window.RewardsWindow))
        {
            if (withHide != Window.RewardsWindow) views.Leave(withHide);
            withHide = Window.Empty;
            await Wait.While(() => views.IsVisited(Window.RewardsWindow), _end.Token);
        }
        views.Show<BaseUIController<RewardWindowParameter>, RewardWindowParameter>(Window.RewardsWindow, reward, receiver, withHide: withHide);
    }
}
