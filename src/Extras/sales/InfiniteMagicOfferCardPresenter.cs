using System.Numerics;
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.content;
using rewards;

namespace sales;

/// <summary>A card of the second endless offer. If there is too much content to show, a chest represents it, and a bubble lists it.</summary>
public sealed class InfiniteMagicOfferCardPresenter : InfiniteOfferCardPresenter
{
    /// <summary>Maximum number of different things on a card.</summary>
    const int MostInGift = 2, MostInPack = 3;

    const float EmptyTime = 0.4f;

    [Bound] Button _chest;
    [Bound] RewardBubblePresenter _bubble;

    public override RewardBubblePresenter? Bubble => _chest.Node.ActiveSelf ? _bubble : null;

    public override Task Collect(RewardStatisticData statistics)
    {
        _bubble.Hide();
        _chest.Node.TweenScale(0, EmptyTime).WithEase(Ease.InBack);
        return base.Collect(statistics);
    }

    protected override void ShowRewards(RewardModel rewards, bool isFree)
    {
        bool isChest = GetVisible(rewards).Count() > (isFree ? MostInGift : MostInPack);
        _chest.Node.ActiveSelf = isChest;
        _chest.Node.Scale = Vector2.One;
        _bubble.Init(rewards, autoHide: true);
        if (!isChest) base.ShowRewards(rewards, isFree);
    }

    protected override void OnCreate() => _chest.Clicked.Add(() =>
    {
        Features.Find<EndlessSaleController>()?.SendStatistic("endless_offer_window", "chest");
        _bubble.Show();
    });
}
