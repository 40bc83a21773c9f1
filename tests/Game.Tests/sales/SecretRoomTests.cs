using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using sales;

namespace tests.sales;

/// <summary>Players who have bought something else see a door. The room behind it cannot be bought yet.</summary>
public sealed class SecretRoomTests
{
    const string Goods = "basket";

    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    [Fact]
    public void Asking_for_the_room_costs_nothing_and_ends_the_offer()
    {
        using var game = new RunningGame();
        foreach (var (name, view) in AuthoredViews.FindAll("shop")) game.Content["gui", name] = view;
        foreach (var (name, view) in AuthoredViews.FindAll("expansion_47_secret_room")) game.Content["expansion_47_secret_room", name] = view;
        game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 50 },
            BankModel = new BankModel { Goods = [Offer(Goods), Offer("garden")] },
            EventsModel = new LocalEventsModel { Events = [new SecretRoomModel
            {
                Id = "room", Type = LocalEventType.SecretRoom, DurationInHours = 48, RepeatDelayInHours = 72, Conditions = new(),
                MainWindow = Window.SecretRoomGarden, PackId = "garden",
            }] },
        });
        game.Start();
        var basket = RunningGame.System.SystemModel.BankModel.Goods[0];
        game.StepUntil(() => basket.IsAvailable()
            && RunningGame.System.GameController.LocalEventsController.GetEventController<SecretRoomController>() is { } room && !room.OnPause());
        _ = RunningGame.System.BankController.BuyConsumable(basket);
        game.StepUntil(() => game.Find("payButton") != null);
        game.Step(60);
        game.Tap("payButton");
        game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.SecretRoomGarden));
        game.Step(60);
        int money = Money;
        game.Find("SecretRoomGarden")!.Find("buyButton")!.Require<Button>().Clicked.Invoke();
        game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.SecretRoomInDevelopment));
        Assert.Equal(money, Money);
        Assert.Null(game.Find("payButton"));
        Assert.Null(RunningGame.System.GameController.LocalEventsController.GetEventController<SecretRoomController>());
    }

    static BankGoods Offer(string id) => new()
    {
        Id = id, PackId = id, StatisticPrice = 5,
        RewardModel = RewardModel.OfCoins(1000),
    };
}
