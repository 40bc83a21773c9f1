using model.config;

namespace game.flow;

/// <summary>Holds back what the player has received until it has been presented.</summary>
public interface IVisualRewardReleaser
{
    /// <summary>Shows what came under the source, after the given seconds.</summary>
    Task ReleaseDelayed(RewardSource delayId, float delay);
}
