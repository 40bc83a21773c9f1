/*
 * Shows a sale with a single pack, counts down its time and runs the purchase. HandleArguments
 * finds the sale's controller, and the timer, the statistics and closing all go through that
 * field. Buying locks the button and shows the purchasing panel until the attempt has ended.
 * Closing may first ask for confirmation, if the sale ends with it.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using game.events.local;
using model.config;
using views;
using views.dialogs;

namespace ui.shop.sales;

/// <summary>The window of the sale of a single pack; its argument is the event's id.</summary>
public sealed class OneProductSaleWindowController : BaseUIController<string>
{
    /// <summary>When the pack begins to shine.</summary>
    const float FlaresStart = 1;

    [Bound] Button _closeButton;
    [Bound] ProductSalePresenter _productSalePresenter;
    [Bound] Label _timer;
    /// <summary>
    /// Null if no such event was found. The timer then shows the end text, no statistics are sent,
    /// and closing just closes.
    /// </summary>
    OneProductSaleController? _controller;

    public override Task Hide()
    {
        SendStatistic("hide");
        return base.Hide();
    }

    protected override void HandleArguments(string? argument)
    {
        // Wired before the search for the sale, so the window can be closed even if none is found.
        _closeButton.Clicked.Set(CloseWindow);
        var events = SystemController.GameController.LocalEventsController;
        // Without an id the event is looked up by its controller type alone.
        _controller = string.IsNullOrEmpty(argument) ? events.GetEventController<OneProductSaleController>() : events.GetEventControllerById<OneProductSaleController>(argument);
        if (_controller is not { } sale) return;
        _productSalePresenter.Init(sale.Proto.GetGoods()[0], isTaken: sale.AllIsPurchased, goods => Buy(sale, goods).Forget());
        SendStatistic("show");
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(FlaresStart, _productSalePresenter.StartFlares);
    }

    protected override void OnUpdate()
    {
        // The -1 stands for a missing sale and leads to the end text, while 0 is still written as
        // a time.
        long left = _controller?.GetRemainingTime() ?? -1;
        _timer.Text = left >= 0 ? TimeUtility.FormatMillisecondsToTwoTimeValues(left, withNullValue: true) : ScriptLocalization.EventTimerEnd;
    }

    async Task Buy(OneProductSaleController sale, BankGoods goods)
    {
        var bank = SystemController.BankController;
        _productSalePresenter.Interactable = false;
        bank.ShowPurchasingPanel();
        try
        {
            // Goods that aren't available skip the connection check, and both failures lead to the
            // same window.
            if (!goods.IsAvailable() || !await SystemController.ServerController.CheckInternetAsync())
            {
                ShowNoInternet(sale);
                return;
            }
            // Counted only after the checks have passed, but before the outcome of the purchase is
            // known.
            sale.SendStatistic(sale.StatisticsSendName, "buy", goods);
            await sale.BuyForRealCurrency(goods);
        }
        finally
        {
            // Runs after the early return and after an exception too, or the panel would stay up.
            // The window may have gone during the wait, hence the test before its button is
            // touched.
            bank.HidePurchasingPanel();
            if (Exists) _productSalePresenter.Interactable = true;
        }
    }

    /// <summary>The offer comes back, whatever the player does there.</summary>
    void ShowNoInternet(OneProductSaleController sale) => SystemController.ViewManager.Show<NoInternetWindowController, NoInternetWindowParameter>(
        Window.NoInternet, new NoInternetWindowParameter<OneProductSaleWindowController, string>
        {
            Window = ThisWindow, WindowParams = sale.Proto.Id, CallbackReceiver = ClosedCallbackReceiver,
            Action = () =>
            {
                // The bank reconnects before the sale is opened again.
                SystemController.BankController.Connect();
                sale.OpenSaleWindow();
            },
        }, withHide: ThisWindow);

    void CloseWindow()
    {
        SendStatistic("close");
        // A missing sale fails this pattern too and closes plainly. Where closing completes the
        // sale, the player is asked first: yes completes it, no tries to show the sale again.
        if (_controller is not { Proto.CompleteOnClose: true } sale)
        {
            Close();
            return;
        }
        SystemController.ViewManager.Show<BasicAcceptWindowController, BasicSaleAcceptWindowArgs>(Window.StartedSaleAcceptWindow, new BasicSaleAcceptWindowArgs
        {
            OnYesTap = sale.Complete, OnNoTap = sale.TryShowSaleWindow, StatisticsId = sale.Proto.Id,
        }, withHide: ThisWindow);
    }

    void SendStatistic(string action) => _controller?.SendStatistic(_controller.StatisticsSendName, action);
}
