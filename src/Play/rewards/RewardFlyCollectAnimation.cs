/*
 * Moves one reward cell along a curve to a node of the interface, then plays the landing there.
 * RewardsCollectHelper calls FindTarget first and builds this object only with a non-null result.
 * It then awaits PlayAnimation and calls OnAnimationEnd, which detaches the trail that
 * PlayAnimation attached. After a cancellation PlayAnimation may never have run, so OnAnimationEnd
 * must cope without a trail. Dispose comes last and removes the flash from the target.
 */
using System.Numerics;
using core;
using engine.particles;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;
using model.content;
using services;
using sound;

namespace rewards;

/// <summary>Flies to the counter of its type, which may still be moving into view.</summary>
sealed class RewardFlyCollectAnimation(RewardItemPresenter cell, RewardItemDatabase database, IRewardFlyTargetProvider target)
    : BaseController, IRewardCollectAnimation
{
    const float SwellTime = 0.1f, BounceTime = 5 / 60f, LandingTime = 0.3f, UnitsPerMagnitude = 1000;

    static readonly Dictionary<RewardType, UiPanel> UIPanelsForRewards = new()
    {
        [RewardType.money] = UiPanel.HardCurrencyPanel,
        [RewardType.energy] = UiPanel.EventLivesPanel,
        [RewardType.golden_frame] = UiPanel.SettingsButton,
        [RewardType.user_icon] = UiPanel.SettingsButton,
        [RewardType.hub_keys] = UiPanel.HudBottomPanel,
    };

    Node? _flash;

    /// <summary>During a level, boosters fly to the buttons that use them.</summary>
    sealed record BoosterButton(Node RewardFlyTarget) : IRewardFlyTargetProvider;

    /// <summary>Shows the panel that counts such rewards and returns it. Rewards without a counter fly to the button of the next level.</summary>
    /// <returns>Null if the reward has no target.</returns>
    public static IRewardFlyTargetProvider? FindTarget(IReward reward)
    {
        var views = SystemController.ViewManager;
        var type = reward.Type;
        // Only boosters with a button get a target here; null makes RewardsCollectHelper choose
        // the animation that needs no target.
        if (views.CurrentScene == Scene.Match3 && type != RewardType.money)
            return reward is GamefieldBoosterRewardItem booster && views.Show(UiPanel.Match3BoostersPanel) is IHaveBoosterButtons boosters
                ? new BoosterButton(boosters.GetButton(booster.boosterType))
                : null;
        var panel = UIPanelsForRewards.TryGetValue(type, out var own) ? views.Show(own) as IRewardFlyTargetProvider : null;
        if (type == RewardType.energy) views.Hide(UiPanel.LivesPanel);
        panel?.AwaitRewards();
        // Also reached when the type's own panel is not a target provider. It comes after
        // AwaitRewards, so the fallback does not get that call.
        panel ??= views.Show(UiPanel.PlayButtonContainer) as IRewardFlyTargetProvider;
        return type is RewardType.max_lives or RewardType.endlessLive ? panel?.LivesTarget ?? panel : panel;
    }

    public Sequence PlayAnimation()
    {
        cell.AddBottomEffect(RewardItemEffectType.RewardTrail, activeFromStart: false);
        var sequence = new Sequence().WithTarget(cell.Node);
        RewardsAnimations.MakeBeforeFlyToCounterAnimation(cell, sequence, SwellTime);
        SoundManager.Play(AudioClipType.reward_fly, delay: SwellTime);
        Vector2 start = cell.Node.Position, goal = target.RewardFlyTarget.Position;
        // The goal read above only sets the duration: 500 units at 1 second per thousand take 0.5
        // seconds.
        float duration = database.ThousandMagnitudePassTime * Vector2.Distance(start, goal) / UnitsPerMagnitude;
        // The cell's own scale is left out because the tween replaces it. A target 80 wide and a
        // cell 160 wide, both under world scale 1, give 0.5; the smaller axis wins, so that the
        // cell fits the target.
        var size = target.RewardFlyTarget.Size * target.RewardFlyTarget.WorldScale / (cell.Node.Size * (cell.Node.Parent?.WorldScale ?? Vector2.One));
        return sequence
            .Insert(
                SwellTime, To.Value(() => 0f, share => cell.Node.Position = GetPlace(start, share), 1, duration, cell.Node).From(0).WithEase(Ease.InOutQuad))
            .Insert(SwellTime, cell.Node.TweenScale(Math.Min(size.X, size.Y), duration).WithEase(Ease.InQuad));
    }

    public async Task OnAnimationEnd(CancellationToken cancel)
    {
        if (!cell.Exists) return;
        if (cell.GetExistingEffect(RewardItemEffectType.RewardTrail) is { } trail)
        {
            // Hiding the cell would hide its children too, so the trail has to move out first.
            trail.SetParent(cell.Node.Parent);
            trail.GetBelow<ParticleSystem>()?.Stop();
        }
        cell.Node.ActiveSelf = false;
        if (cancel.IsCancellationRequested || !target.RewardFlyTarget.Exists) return;
        VibrationController.Pulse();
        var counter = target.AnimatableTransform;
        counter.TweenScale(0.95f, BounceTime).OnComplete(() => counter.TweenScale(1, BounceTime));
        _flash = database.RewardFlyTargetEffect.Clone(target.RewardFlyTarget);
        // Gives the task a length that Collect can wait for when LongRewardsEndWaiting is set.
        await Wait.Seconds(LandingTime, CancellationToken.None);
    }

    public void Dispose() => _flash?.Destroy();

    /// <summary>Returns a position on the curve towards the counter's current position.</summary>
    Vector2 GetPlace(Vector2 start, float share)
    {
        var goal = target.RewardFlyTarget.Position;
        // Each axis has its own share: from (0, 0) to (100, 200) with (0.2, 0.8) the bend is (20,
        // 160), and half way the cell is at (35, 130).
        var bend = start + (goal - start) * database.FlyPathMultiplier;
        return Vector2.Lerp(Vector2.Lerp(start, bend, share), Vector2.Lerp(bend, goal, share), share);
    }
}
