using core;
using events;
using model.config;
using model.content;
using model.events.local;
using model.user;
using sales;
using views;

namespace tests.sales;

/// <summary>A pack on sale in its own window.</summary>
public sealed class SaleTests : IDisposable
{
    readonly RunningGame _game = new();

    public SaleTests()
    {
        foreach (var (name, view) in AuthoredViews.FindAll("shop")) _game.Content["gui", name] = view;
        foreach (var (name, view) in AuthoredViews.FindAll("expansion_9_oneprod")) _game.Content["expansion_9_oneprod", name] = view;
        _game.Content["gui", "SalesIconsContainer"] = AuthoredViews.Find("SalesIconsContainer");
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 50 },
            BankModel = new BankModel { Goods = [new BankGoods { Id = "basket", PackId = "basket", StatisticPrice = 5, RewardModel = new RewardModel { rewards =
            [
                MoneyRewardItem.OfCoins(1000),
                new EventIdRewardItem { type = RewardType.event_id, eventId = "sale", packId = "basket" },
            ] } }] },
            EventsModel = new LocalEventsModel { Events = [new ProductSaleModel
            {
                Id = "sale", Type = LocalEventType.OneProduct, DurationInHours = 48, RepeatDelayInHours = 72, Conditions = new EventConditions(),
                MainWindow = Window.OneProduct_V1, IconPrefab = "OneProductSaleIcon", ResourceGroup = ResourceGroup.expansion_9_oneprod,
                BankGoodsDatas = [new BankGoodsData { packId = "basket", Discount = 30 }],
            }] },
        });
        _game.Start();
    }

    static UserData User => RunningGame.System.User;
    static ViewManager Views => RunningGame.System.ViewManager;
    static OneProductSaleController? Sale => RunningGame.System.GameController.LocalEventsController.GetEventController<OneProductSaleController>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void An_offer_opens_automatically_stays_on_the_HUD_and_ends_when_it_is_bought()
    {
        Views.Show(UiPanel.SalesIconsContainer);
        // The icon appears when the store's prices are known.
        _game.StepUntil(() => _game.Find("OneProductSaleIcon") != null);
        Assert.Equal(NotificatorState.ActivityBig, Sale!.GetNotificatorState(out _));
        ShowWorld();
        _game.StepUntil(IsOpen);
        _game.Step(60);
        _game.Tap("closeButton");
        _game.StepUntil(static () => !IsOpen());
        Assert.Equal(NotificatorState.Disabled, Sale.GetNotificatorState(out _));

        Views.Show(UiPanel.SalesIconsContainer);
        _game.Step(60);
        _game.Tap("OneProductSaleIcon");
        _game.StepUntil(IsOpen);
        _game.Step(60);
        _game.Tap("buyButton");
        _game.StepUntil(() => _game.Find("payButton") != null);
        _game.Step(60);
        _game.Tap("payButton");
        _game.StepUntil(static () => Sale == null);
        Assert.Equal(1300, User.money.GetValue(MoneyData.Types.Hard));
        Views.Show(UiPanel.SalesIconsContainer);
        _game.Step(60);
        Assert.Null(_game.Find("OneProductSaleIcon"));
    }

    [Fact]
    public void A_restarted_sale_has_its_icon_while_the_old_one_is_still_disappearing()
    {
        Views.Show(UiPanel.SalesIconsContainer);
        _game.StepUntil(() => _game.Find("OneProductSaleIcon") != null);
        _game.Step(60);
        Sale!.Complete();
        _game.Step(2);
        var starting = RunningGame.System.GameController.LocalEventsController.ForceStart("sale");
        _game.StepUntil(() => starting.IsCompleted);
        _game.Step(60);
        Assert.NotNull(_game.Find("OneProductSaleIcon"));
    }

    [Fact]
    public void Its_window_closes_when_the_time_is_up_but_not_during_a_payment()
    {
        _game.StepUntil(static () => Sale!.WindowIsReady);
        Sale!.OpenSaleWindow();
        _game.Step(60);
        _game.Tap("buyButton");
        _game.StepUntil(() => _game.Find("refuseButton") != null);
        Sale.Data.startTimestamp -= 48 * TimeUtility.MillisecondsInHour;
        _game.Step(60);
        Assert.True(IsOpen());
        _game.Tap("refuseButton");
        _game.StepUntil(static () => Sale == null);
        _game.Step(60);
        Assert.False(IsOpen());
    }

    [Fact]
    public void Reminders_of_offers_have_pauses_between_them()
    {
        Sale!.Complete();
        using var reminder = new OfferReminderController();
        reminder.Init();
        User.newEvents.offerReminderData = new OfferReminderData();
        Offer known = new() { CanShowFirstWindow = false }, sameGroup = new(), other = new() { CanShowFirstWindow = false };
        reminder.Register(OfferReminderPriority.EndlessSale, other);
        reminder.Register(OfferReminderPriority.SimpleSale, known);
        reminder.Register(OfferReminderPriority.SimpleSale, sameGroup);
        Assert.Equal((1, 0, 0), Remind(secondsLater: 0));
        Assert.Equal((1, 0, 0), Remind(secondsLater: 890));
        Assert.Equal((1, 0, 1), Remind(secondsLater: 20));
        // The first offer has not opened its window yet.
        Assert.Equal((1, 1, 1), Remind(secondsLater: 7200));
        reminder.Release(known);
        Assert.Equal((2, 1, 1), Remind(secondsLater: 7200));
        // An earlier version saved a time from a clock that was a year ahead.
        reminder.Release(known);
        Assert.Equal((3, 1, 1), Remind(secondsLater: -31_536_000));

        (int, int, int) Remind(long secondsLater)
        {
            var data = User.newEvents.offerReminderData;
            data.lastReminderTime -= secondsLater;
            foreach (int group in data.lastReminderTimeByPriority.Keys.ToArray()) data.lastReminderTimeByPriority[group] -= secondsLater;
            ShowWorld();
            _game.Step(30);
            return (known.Count, sameGroup.Count, other.Count);
        }
    }

    static bool IsOpen() => Views.IsShowing(Window.OneProduct_V1);

    void ShowWorld()
    {
        var showing = Views.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
    }

    sealed class Offer : IHaveReminder
    {
        public int Count { get; private set; }
        public bool CanShowFirstWindow { get; init; } = true;
        public bool CanShowWindowReminder => true;
        public void ReleaseReminder() => Count++;
    }
}
