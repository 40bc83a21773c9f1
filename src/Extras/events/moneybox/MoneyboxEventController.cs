using System.Globalization;
using analytics;
using core;
using hud;
using level;
using match3.model;
using model.config;
using model.events.local;
using popups;
using rewards;
using server;
using settings;
using shop;
using views.kit.badges;

namespace events.moneybox;

/// <summary>Won levels fill a piggy bank, which the player can buy with its content. When its time is up, it is offered one last time.</summary>
[Runs(LocalEventType.Moneybox)]
public sealed class MoneyboxEventController(MoneyboxEventModel proto) : BaseLocalEventController<MoneyboxEventData, MoneyboxEventModel>(proto),
    INotificatorStateProvider, IHaveReminder, IHaveWindow, IOpenedByIcon, IHaveWinWindow, IHaveCheats
{
    /// <summary>Whether the last chance still has to be queued.</summary>
    bool _needToComplete = true;

    /// <summary>The coins of the last won level, until their animation is shown.</summary>
    int? _unseenCoins;

    /// <summary>Set when it has just become full.</summary>
    public OpenState OpenState { get; } = new();

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public bool WindowIsReady => Data.WindowIsReady = Data.WindowIsReady || Proto.BankGood?.IsAvailable() == true;
    public bool CanShowFirstWindow => !OnPause() && WindowIsReady && !Data.AlreadyShownFirstWindow;
    public bool CanShowWindowReminder => !OnPause() && WindowIsReady && Data.AccumulatedAmount >= Proto.MinMoneyAmount;
    public bool IsMax => Data.AccumulatedAmount >= Proto.MaxMoneyAmount;

    /// <summary>The factor for the coins of a level, as a text.</summary>
    public string MultiplierText =>
        LocalizationManager.GetTranslation("moneybox_update_multiplier").Replace("{0}", ((int)Proto.MoneyMultiplier).ToString(CultureInfo.InvariantCulture));

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("piggy", "NUMBER puts coins into the piggy bank", AddMultiplied)];

    static OfferReminderController Reminder => Events.OfferReminderController;

    public override void Init()
    {
        bool isNew = !Data.isInit;
        base.Init();
        if (isNew) Features.Get<NotificationController>().SendPostEvent("Moneybox start");
        Data.WindowIsReady = false;
        Data.SuccessBuy += SuccessBuyHandler;
        Proto.BankGood = SystemModel.BankModel.GetGoodsByPackId(Proto.packId);
        Reminder.Register(OfferReminderPriority.Moneybox, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        Data.SuccessBuy -= SuccessBuyHandler;
        Reminder.UnRegister(this);
    }

    /// <summary>Uses the server's clock, and continues between its updates.</summary>
    public override long GetRemainingTime() => Data.GetEndTimestamp() - ServerController.GetServerTimeInMilliseconds().ServerTime;

    /// <summary>Adds the coins of a level, multiplied by the current factor.</summary>
    /// <returns>The number of coins that were added.</returns>
    public int Add(int amount)
    {
        int added = Fill((int)(Proto.MoneyMultiplier * amount));
        if (added > 0 && IsMax) OpenState.SetOpen(true);
        SendStatistic("moneybox", "fill");
        return added;
    }

    /// <summary>Returns the goods for the current content.</summary>
    public BankGoods GetBankGoods()
    {
        var goods = Proto.BankGood!.Copy();
        goods.RewardModel?.GetRewardByType(RewardType.money)?.Value = Data.AccumulatedAmount;
        return goods;
    }

    /// <returns>False if the player did not pay.</returns>
    public async Task<bool> Buy()
    {
        bool isBought = await Features.Get<BankController>().BuyConsumable(GetBankGoods(), present: PresentType.PiggyBank);
        Events.LocalEventsLogger.LogInfo($"moneybox sale buy {(isBought ? "success" : "fail")}");
        return isBought;
    }

    /// <summary>Removes the piggy bank with its remaining content.</summary>
    public void Complete()
    {
        Reminder.UnRegister(this);
        ActionSystemController.RemoveAction(Priority.MoneyboxMainWindow);
        ActionSystemController.RemoveAction(Priority.MoneyboxLastChance);
        CompleteEvent();
    }

    public void ReleaseReminder() => ActionSystemController.AddAction(Priority.MoneyboxMainWindow, ShowMoneyboxWindow, canInvokeWithoutDelay: true);

    public void OpenByIcon()
    {
        StatisticController.SendActionsEvent("moneybox", "click", Data.AccumulatedAmount, Proto.MinMoneyAmount, Proto.MaxMoneyAmount);
        SystemController.ViewManager.Show(Window.MoneyBox);
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return !SystemController.ServerController.CheckInternet() ? NotificatorState.Disabled
            : OpenState.Value ? NotificatorState.Open
            : ActionSystemController.HasAction(Priority.MoneyboxMainWindow) || ActionSystemController.HasAction(Priority.MoneyboxLastChance)
                ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    /// <summary>Shows the coins dropping in. They have already been added.</summary>
    public bool TryShowWinWindow(LevelData level, Action<Window> next)
    {
        if (_unseenCoins is not { } coins) return false;
        _unseenCoins = null;
        SystemController.ViewManager.Show<MoneyboxMagicTimeWindowController, MoneyboxMagicTimeParams>(
            Window.MoneyboxMagicTime, new MoneyboxMagicTimeParams(coins, () => next(Window.MoneyboxMagicTime)));
        return true;
    }

    public void SendStatistic(string name, string action) => StatisticController.SendActionsEvent(
        name, action, Data.AccumulatedAmount, Proto.MinMoneyAmount, Proto.MaxMoneyAmount, (int)GetRemainingTime(),
        Data.GetDurationInHours() * (int)TimeUtility.MillisecondsInHour);

    protected override MoneyboxEventData NewDataCreator(MoneyboxEventModel model) => new(model);

    protected override bool CheckTimesUp() => GetRemainingTime() < 0 && !IsWinCelebrated;

    /// <summary>Adds the coins, which are saved together with the level's reward.</summary>
    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause() || Data.NeedComplete || IsMax || !WindowIsReady || SystemController.User.LevelData is not { isBonus: false } level) return;
        _unseenCoins = level.winReward?.GetRewardByType(RewardType.money)?.Value ?? 0;
        Add(_unseenCoins.Value);
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        OpenState.OnOpenScene();
    }

    protected override void Update()
    {
        if (!Data.NeedComplete || !_needToComplete || SystemController.ViewManager.IsVisited(Window.MoneyBox)) return;
        if (Data.AccumulatedAmount < Proto.MinMoneyAmount) Complete();
        else if (WindowIsReady)
        {
            _needToComplete = false;
            // The last chance shows what the reminder would.
            Reminder.UnRegister(this);
            ActionSystemController.RemoveAction(Priority.MoneyboxMainWindow);
            ActionSystemController.AddAction(Priority.MoneyboxLastChance, ShowLastChanceWindow, canInvokeWithoutDelay: true);
        }
    }

    /// <summary>The event ends when the player is in the world.</summary>
    protected override void TimesUp() => Data.NeedComplete = true;

    void ShowMoneyboxWindow(object? _)
    {
        if (Data.NeedComplete) return;
        if (!OnPause() && WindowIsReady)
        {
            SystemController.ViewManager.Show(Data.AlreadyShownFirstWindow ? Window.MoneyBox : Window.MoneyBoxStart);
            Data.AlreadyShownFirstWindow = true;
        }
        Reminder.Release(this);
    }

    void ShowLastChanceWindow(object? _)
    {
        if (OnPause()) _needToComplete = true;
        else SystemController.ViewManager.Show(Window.MoneyBoxLastChance);
    }

    /// <summary>Called after a purchase, even for one from an earlier run that the store delivers now.</summary>
    void SuccessBuyHandler()
    {
        Events.LocalEventsLogger.LogInfo("moneybox sale buy success");
        Features.Get<NotificationController>().SendPostEvent("Moneybox buy");
        SystemController.ExternalController.Report(static follower => follower.OnMoneyboxBought());
        Complete();
    }

    /// <summary>Adds exactly this many coins. For testers.</summary>
    void AddMultiplied(int amount)
    {
        Fill(amount);
        StatisticController.SendActionsEvent("moneybox", "fill", Data.AccumulatedAmount, Proto.MinMoneyAmount, Proto.MaxMoneyAmount);
    }

    int Fill(int amount)
    {
        int added = Math.Min(amount, Proto.MaxMoneyAmount - Data.AccumulatedAmount);
        Data.AccumulatedAmount += added;
        if (!Data.AlreadyShownMinWindow && Data.AccumulatedAmount >= Proto.MinMoneyAmount)
        {
            Data.AlreadyShownMinWindow = true;
            Features.Get<NotificationController>().SendPostEvent("Moneybox coins");
        }
        return added;
    }
}
