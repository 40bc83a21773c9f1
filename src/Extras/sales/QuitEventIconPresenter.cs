/*
 * Fills a HUD icon with the pack of the QuitEventController that owns it, and passes clicks on the
 * buy button to that controller's TryToBuy. Init stores the controller in _offer, which the other
 * methods use. _isBuying is shared by Buy and OnUpdate: it blocks a second purchase and keeps the
 * icon in place while one is running.
 */
using System.Globalization;
using battlepass;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using hud;
using model.config;
using rewards;
using shop;

namespace sales;

/// <summary>A pack with moves to continue, next to a level that is about to be lost.</summary>
public sealed class QuitEventIconPresenter : EventIconPresenter
{
    [Bound] Label _movesCount, _cashValue, _price, _saleValue;
    [Bound] RewardItemPresenter _rewardItemPresenterPrefab;
    [Bound] Node _elementsContainer;
    [Bound] Button _buyButton;
    QuitEventController? _offer;
    bool _isBuying;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _offer = source.Owner as QuitEventController;
        // Without a pack nothing is reported and the labels keep their text.
        if (_offer is not { Proto.bankGood: { } goods } offer) return;
        offer.SendStatistic("prelose_offer", "show");
        _price.Text = BankItemPresenter.GetPriceText(goods);
        _saleValue.Text = $"{offer.Proto.Discount}% {ScriptLocalization.BankWindow_offer_sale.ToLowerInvariant()}";
        // The moves are not read from the pack: TryToBuy adds the same number to a copy of it when
        // the player buys.
        _movesCount.Text = string.Create(CultureInfo.InvariantCulture, $"+{BattlePassController.GetQuitLevelMoves()}");
        _cashValue.Text = goods.RewardModel?.GetRewardByType(RewardType.money) is { Value: var coins } ? LocalizationManager.FormatNumber(coins) : "";
        // Shows only boosters as cells, since moves and coins have their own labels.
        foreach (var reward in goods.RewardModel?.rewards ?? [])
            if (reward.Type is RewardType.booster or RewardType.start_booster) _rewardItemPresenterPrefab.Clone(reward, _elementsContainer);
    }

    public override Task Hide()
    {
        _offer?.SendStatistic("prelose_offer", "hide");
        return base.Hide();
    }

    protected override void PrepareLinks() => _buyButton.Clicked.Add(() => Buy().Forget());

    /// <summary>Removes the offer when its time is up, but not during a payment.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        // With no offer the comparison with null is false, so the icon is not hidden here.
        if (_offer?.GetRemainingTime() <= 0 && !_isBuying && !HideInProcess) HideIcon().Forget();
    }

    async Task Buy()
    {
        if (_isBuying || HideInProcess || _offer is not { } offer) return;
        _isBuying = true;
        // The flag is cleared even if the purchase throws; otherwise the icon would ignore further
        // clicks and outlive its time.
        try
        {
            await offer.TryToBuy();
        }
        finally
        {
            _isBuying = false;
        }
    }
}
