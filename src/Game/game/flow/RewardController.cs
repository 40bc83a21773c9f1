using analytics;
using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;

namespace game.flow;

/// <summary>Where a reward comes from, for the statistics.</summary>
/// <param name="Id">Of what was done for it.</param>
public readonly record struct RewardStatisticData(string Source, string Id);

/// <summary>
/// Gives rewards to the player. What is given under a source counts at once; the counters show it when the source is released.
/// </summary>
public sealed class RewardController : BaseController
{
    static UserData User => SystemController.User;

    /// <param name="forceRelease">The counters show it at once.</param>
    public void ApplyReward(RewardModel reward, RewardSource source, RewardStatisticData statistics, bool forceRelease = false)
    {
        reward.Apply(User, source, SystemController);
        if (forceRelease) ReleaseReward(source);
        foreach (var item in reward.rewards) StatisticController.SendActionsEvent("reward", "receive", item.Value, statistics.Source, statistics.Id, item.SubType);
        SystemController.GameController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
    }

    public void ReleaseReward(RewardSource source)
    {
        User.money.ReleaseDelayedMoney(source, 0).Forget();
        User.stars.ReleaseDelayedStars(source, 0).Forget();
        User.HubEvents.keysData.ReleaseDelayed(source, 0).Forget();
        User.additionalLives.ReleaseLives(source, 0).Forget();
        User.additionalLives.ReleaseDelayedEndless(LifeDataType.Default, source, 0).Forget();
        User.rewardsMultiplierUserData.ReleaseDelayedEndless(source, 0).Forget();
        foreach (var booster in User.start_boosters) booster.ReleaseDelayedEndless(source, 0).Forget();
        foreach (var booster in User.boosters) booster.ReleaseDelayedEndless(source, 0).Forget();
    }
}
