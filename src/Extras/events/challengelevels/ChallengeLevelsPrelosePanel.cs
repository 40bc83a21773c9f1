using engine.scene;
using engine.ui.controls;
using level.kinds;
using rewards;
using views;

namespace events.challengelevels;

/// <summary>Shows the prize at stake when a player runs out of moves in a challenge. The close button gives up.</summary>
public sealed class ChallengeLevelsPrelosePanel : BaseViewCoreController
{
    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] Node _rewardsContainer;

    [field: Bound] public Button CloseButton { get; private set; } = null!;

    protected override void OnCreate()
    {
        foreach (var reward in LevelKind.Current.Prize?.rewards ?? [])
            if (reward.IsView && reward.CanDisplay(SystemController)) _rewardPrefab.Clone(reward, _rewardsContainer);
    }
}
