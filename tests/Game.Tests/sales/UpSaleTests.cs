using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using sales;

namespace tests.sales;

/// <summary>Players who buy coins are offered the same pack again, with twice as many.</summary>
public sealed class UpSaleTests
{
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    [Fact]
    public void A_purchase_leads_to_one_offer_with_more_coins()
    {
        using var game = new RunningGame();
        foreach (var (name, view) in AuthoredViews.FindAll("shop")) game.Content["gui", name] = view;
        game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 50 },
            BankModel = new BankModel
            {
                Goods = [new BankGoods { Id = "coins", PackId = "coins", StatisticPrice = 5, RewardModel = RewardModel.OfCoins(1000) }],
            },
            EventsModel = new LocalEventsModel { Events = [new UpSaleModel
            {
                Id = "more", Type = LocalEventType.UpSale, DurationInHours = 48, RepeatDelayInHours = 72, Conditions = new(), MainWindow = Window.UpSaleWindow,
                preassignedIds = ["coins"], rewardsMultiplier = 2,
            }] },
        });
        game.Start();
        var goods = RunningGame.System.SystemModel.BankModel.Goods[0];
        game.StepUntil(() => goods.IsAvailable() && RunningGame.System.GameController.LocalEventsController.GetEventController<UpSaleController>() is { } sale
            && !sale.OnPause());
        var data = RunningGame.System.GameController.LocalEventsController.GetEventController<UpSaleController>()!.Data;
        // As during a level of the day.
        data.DeactivatedForDailyLevel = true;
        _ = RunningGame.System.BankController.BuyConsumable(goods);
        Pay(game);
        data.DeactivatedForDailyLevel = false;
        game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.UpSaleWindow));
        game.Step(60);
        game.Find("card")!.Find("buyButton")!.Require<Button>().Clicked.Invoke();
        Pay(game);
        Assert.Equal((3300, 1000), (Money, goods.RewardModel!.rewards[0].Value));
        game.StepUntil(static () => RunningGame.System.GameController.LocalEventsController.GetEventController<UpSaleController>() == null);
    }

    static void Pay(RunningGame game)
    {
        game.StepUntil(() => game.Find("payButton") != null);
        game.Step(60);
        int before = Money;
        game.Tap("payButton");
        game.StepUntil(() => Money > before);
    }
}
