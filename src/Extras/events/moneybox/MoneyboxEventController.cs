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

/// <summary>Won levels fill a piggy bank, which is sold with all it holds. When its time is up, it can be bought for the last time.</summary>
[Runs(LocalEventType.Moneybox)]
public sealed class MoneyboxEventController(MoneyboxEventModel proto) : BaseLocalEventController<MoneyboxEventData, MoneyboxEventModel>(proto),
    INotificatorStateProvider, IHaveReminder, IHaveWindow, IOpenedByIcon, IHaveWinWindow, IHaveCheats
{
    bool _needToComplete = true;

    /// <summary>The HUD knows that the box can be opened.</summary>
    bool _isReadyTold;

    /// <summary>The coins of the last won level, while nobody has seen them drop in.</summary>
    int? _unseenCoins;

    /// <summary>It has just become full.</summary>
    public OpenState OpenState { get; } = new();

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public bool WindowIsReady => Data.WindowIsReady = Data.WindowIsReady || Proto.BankGood?.IsAvailable() == true;
    public bool CanShowFirstWindow => !OnPause() && WindowIsReady && !Data.AlreadyShownFirstWindow;
    public bool CanShowWindowReminder => !OnPause() && WindowIsReady && Data.AccumulatedAmount >= Proto.MinMoneyAmount;
    public bool IsMax => Data.AccumulatedAmount >= Proto.MaxMoneyAmount;

    /// <summary>How many times over the coins of a level drop in, as windows write it.</summary>
    public string MultiplierText =>
        LocalizationManager.GetTranslation("moneybox_update_multiplier").Replace("{0}", ((int)Proto.MoneyMultiplier).ToString(CultureInfo.InvariantCulture));

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("piggy", "NUMBER of coins to put into the piggy bank", AddMultiplied)];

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

    /// <summary>By the server's clock, also between two looks at it.</summary>
    public override long GetRemainingTime() => Data.GetEndTimestamp() - ServerController.GetServerTimeInMilliseconds().ServerTime;

    /// <summary>Puts the coins of a level into the box, as many times over as it promises.</summary>
    /// <returns>What went in.</returns>
    public int Add(int amount)
    {
        int added = Fill((int)(Proto.MoneyMultiplier * amount));
        if (added > 0 && IsMax) OpenState.SetOpen(true);
        SendStatistic("moneybox", "fill");
        return added;
    }

    /// <summary>The box as it is sold now.</summary>
    public BankGoods GetBankGoods()
    {
        var goods = Proto.BankGood!.Copy();
        goods.RewardModel?.GetRewardByType(RewardType.money)?.Value = Data.AccumulatedAmount;
        return goods;
    }

    /// <returns>False when the player did not pay.</returns>
    public async Task<bool> Buy()
    {
        bool isBought = await Features.Get<BankController>().BuyConsumable(GetBankGoods(), present: PresentType.PiggyBank);
        Events.LocalEventsLogger.LogInfo($"moneybox sale buy {(isBought ? "success" : "fail")}");
        return isBought;
    }

    /// <summary>The box goes, with what is still in it.</summary>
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

    /// <summary>The coins are in the box already; the window shows how they drop in.</summary>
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

    protected override bool CheckTimesUp() => GetRemainingTime() < 0;

    /// <summary>The coins are saved together with the level's reward.</summary>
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
        if (!_isReadyTold && WindowIsReady)
        {
            _isReadyTold = true;
            BaseEventsController.TellIconsChanged();
        }
        if (!Data.NeedComplete || !_needToComplete || SystemController.ViewManager.IsVisited(Window.MoneyBox)) return;
        if (Data.AccumulatedAmount < Proto.MinMoneyAmount) Complete();
        else if (WindowIsReady)
        {
            _needToComplete = false;
            ActionSystemController.AddAction(Priority.MoneyboxLastChance, ShowLastChanceWindow, canInvokeWithoutDelay: true);
        }
    }

    /// <summary>What comes next waits until the player is in the world.</summary>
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

    /// <summary>Called after a purchase, also when the store gives what was paid for in an earlier run.</summary>
    void SuccessBuyHandler()
    {
        Events.LocalEventsLogger.LogInfo("moneybox sale buy success");
        Features.Get<NotificationController>().SendPostEvent("Moneybox buy");
        SystemController.ExternalController.Report(static follower => follower.OnMoneyboxBought());
        Complete();
    }

    /// <summary>For testers: exactly so many coins.</summary>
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
