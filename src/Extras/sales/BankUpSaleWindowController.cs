/*
 * Shows a pack with its usual amount of coins and the multiplier. BeforeShow stores the argument
 * and the event, HandleArguments fills the card from them and connects the buttons, and Show lets
 * the bubble pop up at the end. Buying goes through the bank controller to the event, while
 * closing first asks for confirmation and completes the event on a yes.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using events;
using model.config;
using model.events.local;
using shop;
using views;
using views.dialogs;
using views.kit.effects;

namespace sales;

/// <summary>Offers a pack that the player has just looked at, once, with more coins than usual.</summary>
public sealed class BankUpSaleWindowController : BaseUIController<BankUpSaleWindowParameter>
{
    const float BubbleTime = 0.3f, SmallBubble = 0.4f, BubbleSize = 0.8f;

    [Bound] Button _closeButton;
    [Bound] ProductSalePresenter _card;
    [Bound] StrikethroughText _oldMoneyValueText;
    [Bound] Label _discountText;

    /// <summary>Shows how many more coins it contains. It appears after the pack.</summary>
    [Bound] CanvasGroup _bubble;
    BankUpSaleWindowParameter? _parameter;
    UpSaleController? _event;

    public override async Task Show()
    {
        // Hidden before the base method shows the window, or the bubble would be visible before
        // its own animation begins.
        _bubble.Alpha = 0;
        await base.Show();
        // The window may have closed during the wait, for example because there was nothing to
        // offer, and then the bubble must not be animated.
        if (!UiActive()) return;
        await new Sequence().WithTarget(_bubble)
            .Insert(0, _bubble.Node.TweenScale(BubbleSize, BubbleTime).From(new Vector2(SmallBubble)).WithEase(Ease.OutBack))
            .Insert(0, _bubble.TweenAlpha(1, BubbleTime)).Done;
    }

    protected override void BeforeShow(BankUpSaleWindowParameter? argument) =>
        (_parameter, _event) = (argument, Features.Get<LocalEventsController>().GetEventController<UpSaleController>());

    protected override void HandleArguments(BankUpSaleWindowParameter? argument)
    {
        _closeButton.Clicked.Add(AskToLeave);
        // Without a pack or an event the card is not filled, so Buy cannot be reached and may rely
        // on _event.
        if (argument == null || _event == null)
        {
            Close();
            return;
        }
        _card.Init(new BankGoodsData { bankGood = argument.BankGoods }, isTaken: false, () => Buy(argument.BankGoods).Forget());
        _oldMoneyValueText.SetText(LocalizationManager.FormatNumber(argument.UsualCoins));
        // The invariant culture keeps the decimal point in all languages: a multiplier of 1.5
        // reads x1.5, not x1,5.
        _discountText.Text = string.Create(CultureInfo.InvariantCulture, $"x{argument.Multiplier}");
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.Insert(0, _card.GetOpenSequence());
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        // Reverses the entrance: the bubble shrinks to 0.4 while it fades, starting together with
        // the hiding of the window.
        sequence.Insert(0, _bubble.Node.TweenScale(SmallBubble, BubbleTime).WithEase(Ease.InBack))
            .Insert(0, _bubble.TweenAlpha(0, BubbleTime));
    }

    protected override void ReportAction(string action)
    {
        // Nothing is reported without a pack, whereas a missing event only leaves its id empty.
        if (_parameter is { BankGoods: var goods })
            StatisticController.SendActionsEvent("upsale_window", action, _event?.Proto.Id ?? "", goods.Id, goods.PackId, goods.Currency);
    }

    Task<bool> Buy(BankGoods goods)
    {
        ReportAction("click");
        return Features.Get<BankController>().BuyFrom(this, goods, () => _event!.BuyForRealCurrency(goods));
    }

    void AskToLeave()
    {
        // Counts the tap itself, whatever the player answers next. The event completes only on a
        // yes, so a player who changes their mind does not lose the offer by this tap.
        ReportAction("close");
        SystemController.ViewManager.Show<BasicAcceptWindowController, BasicSaleAcceptWindowArgs>(Window.BasicAcceptWindow, new BasicSaleAcceptWindowArgs
        {
            HeaderText = LocalizationManager.GetTranslation("Upsale_are_you_sure_Title"),
            MainText = LocalizationManager.GetTranslation("Upsale_are_you_sure_text"), StatisticsActionName = "upsale_window_confirm",
            StatisticsId = _event?.Proto.Id ?? "",
            OnYesTap = () => _event?.Complete(),
        }, withHide: ThisWindow, leadsTo: ThisWindow);
    }
}
