using engine.scene;
using engine.ui.controls;
using model.content;
using rewards;

namespace sales;

/// <summary>A card of the second endless offer. Where there is too much to show, a chest stands for it and tells what is inside.</summary>
public sealed class InfiniteMagicOfferCardPresenter : InfiniteOfferCardPresenter
{
    /// <summary>So many different things are shown at most.</summary>
    const int MostInGift = 2, MostInPack = 3;

    [Bound] Button _chest;
    [Bound] RewardBubblePresenter _bubble;

    public override void ShowRewardsBubble()
    {
        if (_chest.Node.ActiveSelf) _bubble.Show();
    }

    protected override void ShowRewards(RewardModel rewards, bool isFree)
    {
        bool isChest = GetVisible(rewards).Count() > (isFree ? MostInGift : MostInPack);
        _chest.Node.ActiveSelf = isChest;
        _bubble.Init(rewards, autoHide: true);
        if (!isChest) base.ShowRewards(rewards, isFree);
    }

    protected override void OnCreate() => _chest.Clicked.Add(ShowRewardsBubble);
}
