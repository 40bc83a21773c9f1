/*
 * Turns one BankGoodsData into a sale card and later into its sold state. ProductSaleWindowBase
 * calls Init with the goods, the saved sold flag and the action for the buy button, then inserts
 * GetOpenSequence into its own opening and calls StartFlares. SetSaleTaken runs from Init for
 * goods already sold, or later when a card is bought. It sets IsTaken, which StartFlares reads.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using rewards;
using shop;
using views;
using views.kit.effects;
using views.kit.flares;

namespace sales;

/// <summary>One item of a sale, with its content, price and discount.</summary>
public class ProductSalePresenter : BaseViewCoreController
{
    const float ButtonStart = 0.05f, ButtonTime = 0.4f, TextStart = 0.1f, TextTime = 0.6f, StickerStart = 0.5f, StickerTime = 0.5f, StickerScale = 1.4f;

    [Bound] Button _buyButton;
    [Bound] Label _priceText, _coinsText, _discountText;

    /// <summary>The picture of the pack in the shop.</summary>
    [Bound] Image? _packPicture;

    /// <summary>Holds the coins, if any.</summary>
    [Bound] Node? _coins;

    /// <summary>The usual price of the pack.</summary>
    [Bound] StrikethroughText? _fakePrice;

    /// <summary>The sign with the discount.</summary>
    [Bound] CanvasGroup _saleCloud;

    [Bound] Node _rewardsPanel;
    [Bound] RewardItemPresenter _rewardItemPrefab;

    /// <summary>Cover items that are sold.</summary>
    [Bound] Node? _mask, _takenStateObject;

    public bool IsTaken { get; private set; }

    protected Button BuyButton => _buyButton;
    protected RewardItemPresenter RewardItemPrefab => _rewardItemPrefab;

    public virtual void Init(BankGoodsData goods, bool isTaken, Action buy)
    {
        _buyButton.Clicked.Set(buy);
        _discountText.Text = $"{goods.Discount}%";
        _saleCloud.Node.ActiveSelf = goods.Discount > 0;
        _priceText.Text = GetPriceText(goods);
        // The usual price is worked back from the sale price: 6 at 25% gives 6 * 100 / 75 = 8. A
        // discount of 100 is excluded because it would divide by zero, and 0 because there is
        // nothing to strike through.
        if (goods is { bankGood: { } sold, Discount: > 0 and < 100 })
            _fakePrice?.SetText(LocalizationManager.FormatPrice(sold.Price * 100 / (100 - goods.Discount), sold.Currency));
        if (goods.bankGood is { SpriteName: not "" } pack)
            _packPicture?.Sprite = SystemController.ResourceManager.GetSpriteByName(pack.SpriteName, ResourceGroup.core);
        // Stays empty when there is no reward or no money in it, and the empty text then hides the
        // coins node below.
        string coins = goods.Reward?.GetRewardByType(RewardType.money) is { Value: var count } ? LocalizationManager.FormatNumber(count) : "";
        _coinsText.Text = coins;
        _coins?.ActiveSelf = coins != "";
        foreach (var reward in goods.Reward?.rewards ?? [])
            if (IsShownAsCell(reward) && reward.CanDisplay(SystemController)) _rewardItemPrefab.Clone(reward, _rewardsPanel);
        // Hides the panel when it has no cells, for example when the reward is only coins.
        _rewardsPanel.ActiveSelf = _rewardsPanel.Children.Count > 0;
        // Comes last because SetSaleTaken overwrites the price text and hides the discount sign,
        // both of which are set above.
        if (isTaken) SetSaleTaken();
    }

    /// <summary>Shows that the item was bought.</summary>
    public virtual void SetSaleTaken()
    {
        IsTaken = true;
        foreach (var flare in Node.AllBelow<UIFlare>()) flare.StopMoving();
        _saleCloud.Node.ActiveSelf = _buyButton.Interactable = false;
        _priceText.Text = ScriptLocalization.SaleWindow_button_sold;
        _mask?.ActiveSelf = true;
        _takenStateObject?.ActiveSelf = true;
    }

    /// <summary>Returns an animation for the button and the discount.</summary>
    public virtual Sequence GetOpenSequence()
    {
        // The scale that the sign has at this call is where its animation ends, so it must be at
        // its normal size by now.
        var sticker = _saleCloud.Node;
        // The button grows from 0.05 to 0.45 s and the price from 0.1 to 0.7 s. The sign fades in
        // within 0.5 / 2.5 = 0.2 s, while it shrinks from 1.4 times its size until 1 s.
        return new Sequence().WithTarget(this)
            .Insert(ButtonStart, _buyButton.Node.TweenScale(1, ButtonTime).From(Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(TextStart, _priceText.Node.TweenScale(1, TextTime).From(Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(StickerStart, _saleCloud.TweenAlpha(1, StickerTime / 2.5f).From(0).WithEase(Ease.Linear))
            .Insert(StickerStart, sticker.TweenScale(sticker.Scale, StickerTime).From(sticker.Scale * StickerScale).WithEase(Ease.OutBack));
    }

    public virtual void StartFlares()
    {
        // IsTaken is read when the flares are due, so a card sold during the opening stays still.
        if (!IsTaken) FlareUtility.GetFlaresSequence(Node.AllBelow<UIFlare>(), moveDelayDelta: 0.25f, moveTime: 0.55f);
    }

    /// <summary>
    /// Money is left out because _coinsText already shows it.
    /// </summary>
    protected virtual bool IsShownAsCell(IReward reward) => reward is { Type: not RewardType.money, IsView: true };

    /// <summary>
    /// HardCurrencyBuy needs hardCurrencyOffer, and the default case needs bankGood; a free item
    /// needs neither.
    /// </summary>
    static string GetPriceText(BankGoodsData goods) => goods.saleType switch
    {
        SaleType.Free => LocalizationManager.GetTranslation("pictureOffer_Free"),
        SaleType.HardCurrencyBuy => $"<size=120%><voffset=-0.1em><sprite=2></voffset></size> {goods.hardCurrencyOffer!.Price.Value}",
        _ => BankItemPresenter.GetPriceText(goods.bankGood!),
    };
}
