using engine.scene;

namespace rewards;

/// <summary>A panel that counts rewards, and the target for them.</summary>
public interface IRewardFlyTargetProvider
{
    Node RewardFlyTarget { get; }

    /// <summary>The node that reacts when a reward lands.</summary>
    Node AnimatableTransform => RewardFlyTarget;

    /// <summary>The target for lives, if it differs.</summary>
    IRewardFlyTargetProvider? LivesTarget => null;

    /// <summary>Prepares a panel that is only shown while rewards are arriving.</summary>
    void AwaitRewards() { }
}
