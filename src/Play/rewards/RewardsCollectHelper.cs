using core;
using engine.tasks;
using model.config;
using sound;

namespace rewards;

/// <param name="Rewards">In the order in which they leave.</param>
/// <param name="ReleaseRewardsCallback">Called when all have arrived.</param>
/// <param name="ReleaseSpecificReward">Called for each reward when it arrives.</param>
/// <param name="LongRewardsEndWaiting">Whether the collection only ends after the animations of the counters.</param>
public sealed record RewardsCollectHelperParams(
    IReadOnlyList<RewardItemPresenter> Rewards, RewardItemDatabase RewardsDatabase, Action ReleaseRewardsCallback,
    Action<RewardType> ReleaseSpecificReward, bool LongRewardsEndWaiting);

/// <summary>Moves rewards from where they are shown to the counters. Blocks all other input until disposed.</summary>
public sealed class RewardsCollectHelper : BaseController, IDisposable
{
    IRewardCollectAnimation[] _animations = [];

    /// <param name="cancel">Skips the remaining animations.</param>
    public async Task Collect(RewardsCollectHelperParams parameters, CancellationToken cancel)
    {
        SystemController.ViewManager.SetInputEnabled(InputSource.RewardCollectHelper, value: false);
        _animations = [.. parameters.Rewards.Select(cell => Create(cell, parameters.RewardsDatabase))];
        var landings = await Task.WhenAll(
            _animations.Select((animation, i) => Collect(animation, parameters.Rewards[i], i * parameters.RewardsDatabase.DelayBetweenRewardsFly)));
        parameters.ReleaseRewardsCallback();
        if (parameters.LongRewardsEndWaiting && !cancel.IsCancellationRequested) await Task.WhenAll(landings);

        // Returns the landing as a separate task, so that the next reward does not wait for it.
        async Task<Task> Collect(IRewardCollectAnimation animation, RewardItemPresenter cell, float delay)
        {
            cell.RewardCountText.Node.ActiveSelf = false;
            if (delay > 0) await Wait.Seconds(delay, CancellationToken.None);
            // A player who skips the animation already has the reward.
            if (!cancel.IsCancellationRequested) await animation.PlayAnimation().Done;
            if (!cancel.IsCancellationRequested) SoundManager.Play(AudioClipType.reward_target);
            parameters.ReleaseSpecificReward(cell.Reward.Type);
            return animation.OnAnimationEnd(cancel);
        }
    }

    public void Dispose()
    {
        SystemController.ViewManager.SetInputEnabled(InputSource.RewardCollectHelper, value: true);
        foreach (var animation in _animations) animation.Dispose();
        _animations = [];
    }

    static IRewardCollectAnimation Create(RewardItemPresenter cell, RewardItemDatabase database) =>
        cell.Reward.Type is RewardType.collectible or RewardType.collectible_x_card or RewardType.battle_pass_item or RewardType.only_visual_item
        || RewardFlyCollectAnimation.FindTarget(cell.Reward) is not { } target
            ? new RewardToZeroAlphaCollectAnimation(cell)
            : new RewardFlyCollectAnimation(cell, database, target);
}
