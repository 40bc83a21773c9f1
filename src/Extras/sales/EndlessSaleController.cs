using analytics;
using core;
using events;
using hud;
using model.config;
using model.events.local;
using popups;
using rewards;
using shop;
using views.kit.badges;

namespace sales;

/// <summary>A series of parcels: gifts, and packs for money. Only the first one can be taken, and the last ones repeat.</summary>
[Runs(LocalEventType.EndlessSale)]
public sealed class EndlessSaleController(EndlessSaleModel proto) : BaseLocalEventController<EndlessSaleData, EndlessSaleModel>(proto),
    INotificatorStateProvider, IHaveReminder, IOpenedByIcon
{
    /// <summary>Whether a character comments on the first purchase.</summary>
    public bool NeedShowBubble { get; set; }

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public bool CanShowFirstWindow => !OnPause() && !Data.AlreadyShownFirstWindow;
    public bool CanShowWindowReminder => !OnPause();

    static OfferReminderController Reminder => Events.OfferReminderController;

    public override void Init()
    {
        base.Init();
        foreach (var step in Proto.Steps.Where(static step => !step.IsFree())) step.BankGood = SystemModel.BankModel.GetGoodsByPackId(step.packId);
        Reminder.Register(OfferReminderPriority.EndlessSale, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        Reminder.UnRegister(this);
    }

    /// <summary>Returns the step that is this many cards after the current one.</summary>
    public EndlessSaleStepModel GetOffsetedStep(int offset) => Proto.Steps[Data.NextStep(offset)];

    /// <summary>Opens the window. It then no longer opens automatically.</summary>
    public void OpenMainWin()
    {
        SystemController.ViewManager.Show<InfiniteOfferWindowController, string>(Proto.MainWindow, Proto.Id);
        ActionSystemController.RemoveAction(Priority.InfinityOfferSaleWindow);
        Data.AlreadyShownFirstWindow = true;
    }

    /// <summary>Advances to the next step. Must be called in the same frame in which a gift is given.</summary>
    public void MakeNextStep()
    {
        Data.ToNextIndex();
        SaveData();
    }

    /// <summary>Buys the pack. The next parcel follows when the player has seen the content.</summary>
    /// <returns>False if the player did not pay.</returns>
    public async Task<bool> BuyGoods(BankGoods goods)
    {
        bool isBought = await Features.Get<BankController>().BuyConsumable(goods, ShowNextStep, PresentType.Present_2);
        Events.LocalEventsLogger.LogInfo($"endless sale buy {(isBought ? "success" : "fail")}");
        if (!isBought || Data.AlreadyBoughtSomething) return isBought;
        Data.AlreadyBoughtSomething = true;
        NeedShowBubble = Proto.afterBuyBubble != null;
        return true;
    }

    public void ReleaseReminder() => ActionSystemController.AddAction(Priority.InfinityOfferSaleWindow, ShowEndlessSaleWindow, canInvokeWithoutDelay: true);

    public void OpenByIcon()
    {
        SendStatistic("endless_offer", "icon");
        if (SystemController.ViewManager.CurrentSceneIsMeta) OpenMainWin();
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return SystemController.ServerController.CheckInternet() && !Data.AlreadyShownFirstWindow ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    public void SendStatistic(string name, string action, BankGoods? goods = null) => StatisticController.SendActionsEvent(
        name, action, Data.CurrentStep() + 1, (int)Math.Max(GetRemainingTime(), 0), goods?.StatisticPrice ?? 0,
        Proto.Id, goods?.Id ?? "", goods?.PackId ?? "", goods?.Currency ?? "");

    protected override EndlessSaleData NewDataCreator(EndlessSaleModel model) => new(model);

    /// <summary>Ends the offer when its window is closed.</summary>
    protected override void TimesUp() => Data.NeedComplete = true;

    protected override void Update()
    {
        if (!Data.NeedComplete || SystemController.ViewManager.IsVisited(Proto.MainWindow)) return;
        SendStatistic("endless_offer", "times_up");
        ActionSystemController.RemoveAction(Priority.InfinityOfferSaleWindow);
        CompleteEvent();
    }

    void ShowEndlessSaleWindow(object? _)
    {
        if (!Data.NeedComplete && !OnPause()) OpenMainWin();
        Reminder.Release(this);
    }

    void ShowNextStep()
    {
        if (!Data.NeedComplete && IsCurrent) OpenMainWin();
    }
}
