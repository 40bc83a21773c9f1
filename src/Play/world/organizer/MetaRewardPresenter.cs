using engine.scene;
using model.content;

namespace world.organizer;

/// <summary>The present for restoring a territory, in the territory's colour.</summary>
public sealed class MetaRewardPresenter : Component
{
    [Bound] Dictionary<RewardColor, Node> _rewardDictionary;

    public void ChangeReward(RewardColor color)
    {
        foreach (var (own, picture) in _rewardDictionary) picture.ActiveSelf = own == color;
    }
}
