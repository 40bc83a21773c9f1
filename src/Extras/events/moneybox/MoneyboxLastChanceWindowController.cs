/*
 * Presents the content and price of the piggy bank, and either sells it or gives it up.
 * PrepareLinks finds the event that the texts, statistics and buttons use, so it has to run before
 * Show, or the labels stay unset. The close button completes the event itself, while a purchase is
 * completed by the event's own handler for a successful sale.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using settings;
using shop;
using views;
using views.kit.flares;

namespace events.moneybox;

/// <summary>Offers the piggy bank one last time when its time is up. It disappears when the player closes the window.</summary>
public sealed class MoneyboxLastChanceWindowController : BaseUIController
{
    [Bound] Button _closeButton, _buyButton;
    [Bound] Label _bubbleText, _buyButtonText;
    [Bound] List<Node> _animatedElements;
    [Bound] UIFlare _bubbleFlare, _buyButtonFlare;
    MoneyboxEventController? _event;

    /// <summary>
    /// Also true when no event was found, since the pattern needs an event that is not null.
    /// </summary>
    public override bool IsOutdated => _event is not { HasGone: false };

    public override AudioClipType GetSoundOnopen() => AudioClipType.money_safe;

    public override Task Show()
    {
        if (_event is { } box)
        {
            _bubbleText.Text = LocalizationManager.FormatNumber(box.Data.AccumulatedAmount);
            _buyButtonText.Text = BankItemPresenter.GetPriceText(box.GetBankGoods());
            Features.Get<NotificationController>().SendPostEvent("Moneybox last chance");
        }
        return base.Show();
    }

    protected override void PrepareLinks()
    {
        _event = Features.Find<MoneyboxEventController>();
        _closeButton.Clicked.Add(() =>
        {
            // Reported first, because the statistic still reads the amounts of the event that
            // Complete ends.
            ReportAction("close");
            _event?.Complete();
            Close();
        });
        _buyButton.Clicked.Add(() => TryToBuy().Forget());
    }

    protected override void ReportAction(string action) => _event?.SendStatistic("moneybox_last_chance", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        MoneyboxParts.PopIn(sequence, _animatedElements);
        sequence.InsertCall(0.5, () => FlareUtility.GetFlaresSequence([_bubbleFlare, _buyButtonFlare]));
    }

    async Task TryToBuy()
    {
        if (_event is not { } box) return;
        ReportAction("buy");
        // Buy is handed over as a callback and builds its goods again, from the content at that
        // moment.
        await Features.Get<BankController>().BuyFrom(this, box.GetBankGoods(), box.Buy);
    }
}
