using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using sales;

namespace tests.sales;

/// <summary>A gift, a pack, and a gift that repeats.</summary>
public sealed class EndlessOfferTests : IDisposable
{
    readonly RunningGame _game = new();

    public EndlessOfferTests()
    {
        foreach (var (name, view) in AuthoredViews.FindAll("shop")) _game.Content["gui", name] = view;
        foreach (var (name, view) in AuthoredViews.FindAll("expansion_28_endless_sale_gui")) _game.Content["expansion_28_endless_sale_gui", name] = view;
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        var pack = RewardModel.OfCoins(1000);
        pack.rewards.Add(new EventIdRewardItem { type = RewardType.event_id, eventId = "parcels", packId = "pack" });
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 50 },
            BankModel = new BankModel { Goods = [new BankGoods { Id = "pack", PackId = "pack", StatisticPrice = 5, RewardModel = pack }] },
            EventsModel = new LocalEventsModel { Events = [new EndlessSaleModel
            {
                Id = "parcels", Type = LocalEventType.EndlessSale, DurationInHours = 24, RepeatDelayInHours = 48,
                Conditions = new(), MainWindow = Window.EndlessSaleWindow,
                Steps = [new() { RewardModel = RewardModel.OfCoins(1) }, new() { packId = "pack" }, new() { RewardModel = RewardModel.OfCoins(10) }],
                Segments = [new() { StepIndexes = [0, 1, 2] }], RepeatableCountAtLast = 1,
            }] },
        });
        _game.Start();
        _game.StepUntil(static () => Offer is { } offer && !offer.OnPause() && offer.Proto.Steps[1].BankGood is { Price: > 0 });
    }

    static EndlessSaleController? Offer => RunningGame.System.GameController.Find<EndlessSaleController>();
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Parcels_are_taken_one_by_one_and_each_is_given_once()
    {
        Offer!.OpenMainWin();
        TakeFirst(times: 2);
        Assert.Equal((301, 1), (Money, Offer.Data.CurrentStepIndex));
        _game.Step(400);

        // The time runs out during the payment: the player gets the pack, and the offer ends when its window closes.
        TakeFirst();
        _game.StepUntil(() => _game.Find("payButton") != null);
        _game.Step(60);
        Offer.SkipToEnd();
        _game.Step(3);
        Assert.NotNull(Offer);
        _game.Tap("payButton");
        _game.StepUntil(static () => Money == 1301);
        RunningGame.System.ViewManager.Hide(Window.EndlessSaleWindow);
        _game.StepUntil(static () => Offer == null);
        Assert.Equal(1301, Money);
    }

    [Fact]
    public void The_last_parcels_repeat()
    {
        for (int i = 0; i < 4; i++) Offer!.MakeNextStep();
        Assert.Equal((2, 10), (Offer!.Data.CurrentStepIndex, Offer.GetOffsetedStep(6).RewardModel!.rewards[0].Value));
    }

    void TakeFirst(int times = 1)
    {
        _game.Step(60);
        var buttons = _game.Find("cards")!.AllBelow<Button>().Where(static button => button.Interactable && button.Node.Name == "buyButton").ToArray();
        for (int i = 0; i < times; i++) Assert.Single(buttons).Clicked.Invoke();
    }
}
