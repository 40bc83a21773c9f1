using engine.tweens;

namespace rewards;

/// <summary>The way in which a reward disappears when collected.</summary>
interface IRewardCollectAnimation : IDisposable
{
    Sequence PlayAnimation();

    /// <summary>Waits for what follows the arrival.</summary>
    Task OnAnimationEnd(CancellationToken cancel);
}

/// <summary>Fades out a reward that no counter shows.</summary>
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
