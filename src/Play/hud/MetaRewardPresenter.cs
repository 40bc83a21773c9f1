using engine.scene;
using model.content;

namespace hud;

/// <summary>The present that waits for whoever restores a territory, in the territory's colour.</summary>
public sealed class MetaRewardPresenter : Component
{
    [Bound] Dictionary<RewardColor, Node> _rewardDictionary;

    public void ChangeReward(RewardColor color)
    {
        foreach (var (own, picture) in _rewardDictionary) picture.ActiveSelf = own == color;
    }
}
