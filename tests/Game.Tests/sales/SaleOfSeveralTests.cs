using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using sales;

namespace tests.sales;

/// <summary>Sales with several goods: two packs, or the parts of a picture, of which one is free and one costs coins.</summary>
public sealed class SaleOfSeveralTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame _game;

    public SaleOfSeveralTests() => _game = Start(_folder);

    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void After_buying_one_of_two_packs_the_other_is_offered_again()
    {
        var sale = Begin("market");
        sale.OpenSaleWindow();
        Pay("first");
        Assert.Equal((1300, "True False"), (Money, string.Join(' ', sale.Data.IsGoodsPurchased)));
        _game.StepUntil(() => IsOpen(sale));
        _game.Step(60);
        Assert.False(FindButton("first").Interactable);
        Pay("second");
        _game.StepUntil(static () => RunningGame.System.GameController.LocalEventsController.GetEventControllerById("market") == null);
        Assert.Equal(2300, Money);
    }

    [Fact]
    public void Parts_of_a_picture_are_free_or_cost_coins_or_money_and_stay_bought_after_a_restart()
    {
        var sale = Begin("picture");
        sale.OpenSaleWindow();
        _game.Step(60);
        var gift = FindButton("first");
        gift.Clicked.Invoke();
        gift.Clicked.Invoke();
        Assert.Equal(305, Money);
        _game.Step(120);

        FindButton("second").Clicked.Invoke();
        Assert.Equal((305 - 100 + 30, "True True False"), (Money, string.Join(' ', sale.Data.IsGoodsPurchased)));
        _game.Quit();
        _game.Dispose();
        _game = Start(_folder);
        sale = Begin("picture", isNew: false);
        Assert.Equal((235, "True True False", 1),
            (Money, string.Join(' ', sale.Data.IsGoodsPurchased), ((ThreeProductSaleController)sale).NeedsCardTurningAnimationIndex));
        _game.StepUntil(() => IsOpen(sale));
        _game.Step(120);
        Assert.Null(((ThreeProductSaleController)sale).NeedsCardTurningAnimationIndex);
        Pay("third");
        _game.StepUntil(() => IsOpen(sale));
        _game.Step(180);
        Assert.NotNull(_game.Find("allIsTakenImage"));
        Assert.Equal((1235, false), (Money, sale.Data.NeedToShowWindow));
    }

    [Fact]
    public void A_window_without_an_id_takes_a_sale_of_its_own_kind()
    {
        Begin("picture");
        var market = Begin("market");
        RunningGame.System.ViewManager.Show(Window.CollectionsSale, withHideCurrent: true);
        _game.StepUntil(() => _game.Find(nameof(Window.CollectionsSale)) != null);
        Pay("first");
        Assert.Equal([true, false], market.Data.IsGoodsPurchased);
    }

    [Fact]
    public void The_cards_of_the_stamp_sale_drop_from_different_heights_and_can_then_be_bought()
    {
        var sale = Begin("market");
        sale.Proto.MainWindow = Window.TwoProductsBattlePassSale;
        RunningGame.System.ViewManager.Show(sale.Proto.MainWindow, withHideCurrent: true);
        _game.StepUntil(() => IsOpen(sale));
        var cards = _game.Find(nameof(Window.TwoProductsBattlePassSale))!.Find("salePresenters")!.Children;
        Assert.Equal([0.4, 0.15], GetHeights());
        _game.Step(60);
        Assert.Equal([0, 0], GetHeights());
        Pay("second");
        Assert.Equal([false, true], sale.Data.IsGoodsPurchased);

        double[] GetHeights() => [.. cards.Select(static card => Math.Round(card.AnchoredPosition.Y / card.Size.Y, 2))];
    }

    void Pay(string card)
    {
        _game.Step(60);
        FindButton(card).Clicked.Invoke();
        _game.StepUntil(() => _game.Find("payButton") != null);
        _game.Step(60);
        int before = Money;
        _game.Tap("payButton");
        _game.StepUntil(() => Money > before);
    }

    Button FindButton(string card) => _game.Find(card)!.Find("buyButton")!.Require<Button>();

    static bool IsOpen(ProductSaleControllerBase sale) => RunningGame.System.ViewManager.IsShowing(sale.Proto.MainWindow);

    ProductSaleControllerBase Begin(string id, bool isNew = true)
    {
        var events = RunningGame.System.GameController.LocalEventsController;
        if (isNew)
        {
            var starting = events.ForceStart(id);
            _game.StepUntil(() => starting.IsCompleted);
        }
        _game.StepUntil(() => events.GetEventControllerById<ProductSaleControllerBase>(id) is { WindowIsReady: true } sale && !sale.OnPause());
        return events.GetEventControllerById<ProductSaleControllerBase>(id)!;
    }

    static RunningGame Start(string folder)
    {
        var game = new RunningGame(folder);
        foreach (var (name, view) in AuthoredViews.FindAll("shop")) game.Content["gui", name] = view;
        foreach (string group in new[] { "expansion_15_twoprod", "expansion_31_threeprod" })
            foreach (var (name, view) in AuthoredViews.FindAll(group)) game.Content[group, name] = view;
        game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 50 },
            BankModel = new BankModel { Goods = [CreatePack("small", "market"), CreatePack("large", "market"), CreatePack("piece", "picture")] },
            EventsModel = new LocalEventsModel { Events =
            [
                new ProductSaleModel
                {
                    Id = "market", Type = LocalEventType.TwoProduct, DurationInHours = 48, RepeatDelayInHours = 72, Conditions = new() { CompletedLevel = 99 },
                    MainWindow = Window.TwoProductsQuillmarket, BankGoodsDatas = [new() { packId = "small" }, new() { packId = "large" }],
                },
                new ThreeProductSaleModel
                {
                    Id = "picture", Type = LocalEventType.ThreeProduct, DurationInHours = 48, RepeatDelayInHours = 72,
                    Conditions = new() { CompletedLevel = 99 }, MainWindow = Window.ThreeProductsWindow, PictureSpriteNames = ["", "", ""],
                    BankGoodsDatas =
                    [
                        new() { saleType = SaleType.Free, freeCurrencyOffer = new() { Id = "gift", RewardModel = RewardModel.OfCoins(5) } },
                        new()
                        {
                            saleType = SaleType.HardCurrencyBuy,
                            hardCurrencyOffer = new() { Id = "coins", Price = new MoneyData(MoneyData.Types.Hard, 100), RewardModel = RewardModel.OfCoins(30) },
                        },
                        new() { packId = "piece" },
                    ],
                },
            ] },
        });
        return game.Start();
    }

    static BankGoods CreatePack(string id, string sale)
    {
        var reward = RewardModel.OfCoins(1000);
        reward.rewards.Add(new EventIdRewardItem { type = RewardType.event_id, eventId = sale, packId = id });
        return new BankGoods { Id = id, PackId = id, StatisticPrice = 5, RewardModel = reward };
    }
}
