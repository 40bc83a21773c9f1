using engine.scene;

namespace rewards;

/// <summary>A panel that tells where rewards land that it counts.</summary>
public interface IRewardFlyTargetProvider
{
    Node RewardFlyTarget { get; }

    /// <summary>Gives way a little under what lands.</summary>
    Node AnimatableTransform => RewardFlyTarget;

    /// <summary>Where lives land, if that is elsewhere.</summary>
    IRewardFlyTargetProvider? LivesTarget => null;

    /// <summary>It is shown only for the rewards that are on their way.</summary>
    void AwaitRewards() { }
}
