using engine.tweens;

namespace rewards;

/// <summary>How one reward leaves the place where it is shown.</summary>
interface IRewardCollectAnimation : IDisposable
{
    Sequence PlayAnimation();

    /// <summary>What happens once it has arrived.</summary>
    Task OnAnimationEnd(CancellationToken cancel);
}

/// <summary>Of what no counter shows: it fades where it is.</summary>
sealed class RewardToZeroAlphaCollectAnimation(RewardItemPresenter cell) : IRewardCollectAnimation
{
    public Sequence PlayAnimation() => RewardsAnimations.MakeCanvasGroupAlphaAnimation(cell, duration: 0.5f, delay: 0, endingAlpha: 0);

    public Task OnAnimationEnd(CancellationToken cancel)
    {
        cell.Node.ActiveSelf = false;
        return Task.CompletedTask;
    }

    public void Dispose() { }
}
