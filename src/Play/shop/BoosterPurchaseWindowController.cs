/*
 * Sells one pack of a booster, and sends the player to the shop if the payment fails.
 * HandleArguments chooses the kind of booster and Offer fills the window and attaches Buy. When
 * the shop is done, OpenAgain or ReturnFromBank shows this window again with the kept _parameter.
 * After a purchase or a tap on the close button, Leave decides where the player goes.
 */
using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views;
using views.kit.flares;

namespace shop;

/// <summary>Sells more of a booster that the player has run out of.</summary>
public sealed class BoosterPurchaseWindowController : BaseUIController<BoosterPurchaseParameter>
{
    [Bound] RewardItemPresenter _itemPresenter;
    [Bound] Label _title, _descText, _priceText;
    [Bound] Button _buyBoosterButton, _closeButton;
    [Bound] UIFlare _continueButtonFlare;
    BoosterPurchaseParameter? _parameter;
    /// <summary>
    /// Names the booster in each report. It stays empty if the argument contains no booster.
    /// </summary>
    string _id = "";

    public override Task Show()
    {
        // The plus button of the coin panel gets the same two ways back as a failed payment in
        // Buy.
        HardCurrencyPanelInitializer.InitHardCurrencyPanel(Window.BoosterPurchase, OpenAgain, isFirstSibling: false, ReturnFromBank);
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(BoosterPurchaseParameter? argument)
    {
        _parameter = argument;
        // A start booster wins if both models are given. With neither, nothing is offered, but the
        // close button still works.
        if (argument?.BoostersVariant.StartBoosterModel is { } start)
            Offer(start, $"start_booster_{start.type}", start.titleKey, start.descriptionKey,
                new StartBoosterRewardItem { type = RewardType.start_booster, boosterType = start.type, value = start.amountInPack });
        else if (argument?.BoostersVariant.GamefieldBoosterModel is { } booster)
            Offer(booster, $"booster_{booster.type}", booster.titleKey, booster.descriptionKey,
                new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = booster.type, value = booster.amountInPack });
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Leave();
        });
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        FlareUtility.GetFlareSequence(sequence, _continueButtonFlare, firstStartDelay: 1);
    }

    void Offer(IPurchasable item, string id, string title, string description, IReward pack)
    {
        _id = id;
        _itemPresenter.Init(pack);
        _title.Text = LocalizationManager.GetTranslation(title);
        _descText.Text = LocalizationManager.GetTranslation(description);
        _priceText.Text = item.getPrice().Value.ToString(CultureInfo.InvariantCulture);
        _buyBoosterButton.Clicked.Add(() => Buy(item));
        Report("show");
    }

    void Buy(IPurchasable item)
    {
        // A tap during the hide animation would otherwise pay for a second pack.
        if (HideInProcess) return;
        Report("buy");
        if (!Features.Get<BankController>().TryPurchaseVirtualItem(item, 0))
        {
            Features.Get<BankController>().Open(new BankOpenParameters(OpenAgain, ReturnFromBank), ThisWindow);
            return;
        }
        // A start booster is bought for the coming level, so its stock is selected right away.
        // _parameter can't be null here, because Buy is attached by Offer, which needs an
        // argument.
        if (_parameter!.BoostersVariant.StartBoosterModel is { } bought
            && SystemController.User.start_boosters.Find(stock => stock.type == bought.type) is { } stock)
            stock.IsSelected = true;
        Leave();
    }

    /// <summary>Returns to the level, or to the previous window.</summary>
    void Leave()
    {
        var views = SystemController.ViewManager;
        // Outside the meta scene, closing is enough to return to the level. Within it, a previous
        // window replaces this one, and without one the next level is started.
        if (!views.CurrentSceneIsMeta) Close();
        else if (_parameter?.PreviousWindow is { } previous and not Window.Empty) views.Show(previous, withHide: ThisWindow);
        else Features.Get<IStartLevels>().TryStartMatch3().Forget();
    }

    /// <summary>
    /// After a purchase the shop closes itself, so nothing has to be hidden. ReturnFromBank must
    /// hide it, because the shop doesn't close when it has a close action.
    /// </summary>
    void OpenAgain() => Open(Window.Empty);
    void ReturnFromBank() => Open(Window.Bank);

    void Open(Window withHide) =>
        SystemController.ViewManager.Show<BoosterPurchaseWindowController, BoosterPurchaseParameter>(Window.BoosterPurchase, _parameter, withHide: withHide);

    void Report(string action) => StatisticController.SendActionsEvent("buy_boosters", action, _id);
}
