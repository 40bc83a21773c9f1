/*
 * Presents one pack of a sale with its price, discount, coins and other rewards, and passes a
 * click on the button to the caller's callback. Init must come first: it records whether the pack
 * is already taken, which the button and the flares then go by.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using views;
using views.kit.flares;

namespace ui.shop.sales;

/// <summary>One pack of a sale: what it holds, what it costs, and how much less that is than usual.</summary>
public sealed class ProductSalePresenter : BaseViewCoreController
{
    [Bound] Button _buyButton;
    [Bound] Label _priceText, _coinsText, _discountText;

    /// <summary>Holds the discount.</summary>
    [Bound] Node _saleCloud;

    [Bound] Node _rewardsPanel;
    [Bound] RewardItemPresenter _rewardItemPrefab;
    [Bound] List<UIFlare> _flares;
    bool _isTaken;

    /// <summary>
    /// A taken pack stays disabled whatever the caller sets.
    /// </summary>
    public bool Interactable { set => _buyButton.Interactable = value && !_isTaken; }

    public void Init(BankGoodsData goods, bool isTaken, Action<BankGoods> buy)
    {
        // The pack must be there; the mark only quiets the null warning and checks nothing.
        var pack = goods.bankGood!;
        _isTaken = isTaken;
        _buyButton.Clicked.Set(() => buy(pack));
        // Has to follow the assignment of _isTaken, which the setter reads.
        Interactable = true;
        _saleCloud.ActiveSelf = !isTaken;
        _discountText.Text = $"{goods.Discount}%";
        _priceText.Text = isTaken ? ScriptLocalization.SaleWindow_button_sold : BankItemPresenter.GetPriceText(pack);
        // Money has its own label, so the loop below leaves it out; a pack without money gets an
        // empty text.
        _coinsText.Text = pack.RewardModel?.GetRewardByType(RewardType.money)?.Value.ToString(CultureInfo.InvariantCulture) ?? "";
        foreach (var reward in pack.RewardModel?.rewards ?? [])
            if (reward is { Type: not RewardType.money, IsView: true } && reward.CanDisplay(SystemController)) _rewardItemPrefab.Clone(reward, _rewardsPanel);
    }

    public void StartFlares()
    {
        if (!_isTaken) FlareUtility.GetFlaresSequence(_flares, moveDelayDelta: 0.25f, moveTime: 0.55f);
    }
}
