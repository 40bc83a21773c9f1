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

/// <summary>
/// One parcel after the other: gifts, and packs that are paid for. Only the first in the row can be taken, and the last ones come again and again.
/// </summary>
[Runs(LocalEventType.EndlessSale)]
public sealed class EndlessSaleController(EndlessSaleModel proto) : BaseLocalEventController<EndlessSaleData, EndlessSaleModel>(proto),
    INotificatorStateProvider, IHaveReminder, IOpenedByIcon
{
    /// <summary>Somebody has a word about the first purchase.</summary>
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

    /// <summary>The step so many cards behind the one that can be taken now.</summary>
    public EndlessSaleStepModel GetOffsetedStep(int offset) => Proto.Steps[Data.NextStep(offset)];

    /// <summary>Opens the window, which then need not open by itself any more.</summary>
    public void OpenMainWin()
    {
        SystemController.ViewManager.Show<InfiniteOfferWindowController, string>(Proto.MainWindow, Proto.Id);
        ActionSystemController.RemoveAction(Priority.InfinityOfferSaleWindow);
        Data.AlreadyShownFirstWindow = true;
    }

    /// <summary>A gift was given in the same moment.</summary>
    public void MakeNextStep()
    {
        Data.ToNextIndex();
        SaveData();
    }

    /// <summary>The next parcel follows when the player has seen what was in this one.</summary>
    /// <returns>False when he did not pay.</returns>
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

    /// <summary>The offer goes when nobody looks at it any more.</summary>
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
