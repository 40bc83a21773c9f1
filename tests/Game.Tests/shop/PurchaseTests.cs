/*
 * Plays purchases through a running game with a test store and checks coins, lives, boosters and
 * windows afterwards. The tests that need saved state call Start on a temporary folder, so a
 * second Start there continues from what the first one wrote. The others call Play for a level
 * with 50 coins and Buy for the way through the bank. The static properties look up the current
 * RunningGame.System each time they are read, so a game has to be started before they are used,
 * and they follow the latest one.
 */
using engine.scene;
using engine.text;
using level;
using model.config;
using model.content;
using model.user;
using shop;
using tests.level;

namespace tests.shop;

/// <summary>Purchases for real money.</summary>
public sealed class PurchaseTests : IDisposable
{
    /// <summary>
    /// Loaded once and shared by the tests, which only read it; Start puts these views into the
    /// content of its game.
    /// </summary>
    static readonly Dictionary<string, Node> Views = AuthoredViews.FindAll("shop");

    /// <summary>
    /// xUnit creates an instance per test, so each test has its own folder and starts without a
    /// saved state.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    static BankController Bank => RunningGame.System.BankController;
    static UserData User => RunningGame.System.User;
    static int Money => User.money.GetValue(MoneyData.Types.Hard);
    static AdditionalLifeData Lives => User.additionalLives.GetLifeData(LifeDataType.Default);
    static List<BankGoods> Goods => RunningGame.System.SystemModel.BankModel.Goods;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_purchase_interrupted_at_any_moment_is_delivered_exactly_once_if_it_was_paid()
    {
        // Paths of the copied folders, in order. The count before adding also names the next copy,
        // so the names cannot collide.
        var moments = new List<string>();
        using (var game = Start(_folder))
        {
            // An earlier attempt with less content ended before the payment.
            User.processedPurchase.Add(new BankGoods { Id = "one", PackId = "one", RewardModel = RewardModel.OfCoins(500) });
            // Not awaited, because the purchase only advances while the test steps the game.
            var buying = Bank.BuyConsumable(Goods[0]);
            game.StepUntil(() => game.Find("payButton") != null);
            // This copy is taken before the payment, so it covers the case in which the player
            // must keep 300 coins.
            moments.Add(CopyFolder(moments.Count));
            game.Tap("payButton");
            // A completed purchase is not the end: its token still has to be consumed at the
            // store, and an interruption between the two must be covered as well.
            while (!buying.IsCompletedSuccessfully || User.notConsumedTokens.Count > 0)
            {
                game.Step(5);
                moments.Add(CopyFolder(moments.Count));
            }
            // The 300 coins at the start and the 1000 of the pack make 1300. The older entry with
            // 500 coins would have led to 800. The 5 comes from StatisticPrice, not from the price
            // of 7.
            Assert.Equal((1300, 1, 5L), (Money, User.statisticData.transactions, User.statisticData.ltv));
            Assert.DoesNotContain(Goods[0].Receipt!, game.LogText);
            // The text is compared exactly as the game logs it, spelling included.
            Assert.Single(game.LogText.Split('\n'), static line => line.Contains("purchase succsess one"));
        }
        // Makes sure that the loop above really caught several stages, since too few copies would
        // let the checks below pass without testing much.
        Assert.True(moments.Count > 5);
        foreach (string moment in moments)
        {
            string ledger = Path.Combine(moment, "test_store.json");
            // Read before the game starts, because the new game consumes the purchase and changes
            // the ledger. An empty list still counts as paid: the goods were then delivered before
            // the interruption.
            bool isPaid = File.Exists(ledger);
            using var game = Start(moment);
            // For a paid purchase the ledger has to become empty, which shows that the restarted
            // game has consumed it.
            game.StepUntil(() => game.HasLogged("getProductsSuccess") && (!isPaid || File.ReadAllText(ledger) == "[]"));
            // Leaves time for a second delivery, which would raise the coins to 2300.
            game.Step(120);
            Assert.Equal((isPaid ? 1300 : 300, 0), (Money, User.notConsumedTokens.Count));
        }
    }

    [Fact]
    public void A_purchase_that_the_store_reports_again_is_delivered_once()
    {
        using var game = Start(_folder);
        var buying = Bank.BuyConsumable(Goods[0]);
        game.StepUntil(() => game.Find("payButton") != null);
        game.Tap("payButton");
        // The player says that the connection is back, while the game is still waiting for the answer to the payment.
        Bank.Connect();
        game.StepUntil(() => buying.IsCompleted && User.notConsumedTokens.Count == 0);
        // Changing the scene and waiting gives the game further occasions to deliver the same
        // purchase again.
        RunningGame.System.ViewManager.SwitchScene(Scene.World);
        game.StepUntil(static () => RunningGame.System.ViewManager.CurrentScene == Scene.World);
        game.Step(300);
        Assert.Equal((1300, 1), (Money, User.statisticData.transactions));
    }

    [Fact]
    public void The_store_keeps_a_purchase_until_the_goods_are_saved()
    {
        using var game = Start(_folder);
        var buying = Bank.BuyConsumable(Goods[0]);
        game.StepUntil(() => game.Find("payButton") != null);
        // A folder with the same name prevents the state from being written.
        Directory.CreateDirectory(Path.Combine(_folder, "qm_state.json.new"));
        // The obstacle is in place before paying, so the delivered coins exist only in memory. The
        // receipt must then stay in the ledger, or a restart would lose a paid purchase.
        game.Tap("payButton");
        game.StepUntil(() => buying.IsCompleted);
        game.Step(120);
        Assert.Equal(1300, Money);
        Assert.Contains(Goods[0].Receipt!, File.ReadAllText(Path.Combine(_folder, "test_store.json")));
    }

    /// <summary>
    /// Either answer ends the purchase without a payment; the second value is the reason expected
    /// in the log.
    /// </summary>
    [Theory]
    [InlineData("closeButton", "USER_CANCELED")]
    [InlineData("refuseButton", "ERROR")]
    public void Without_a_payment_nothing_changes_and_only_one_purchase_runs_at_a_time(string answer, string reason)
    {
        using var game = Start(_folder);
        var failed = new List<string>();
        Bank.FailPurchasing += failed.Add;
        var buying = Bank.BuyConsumable(Goods[0]);
        game.StepUntil(() => game.Find("payButton") != null);
        // Result is read without stepping the game, so the refusal of the second purchase has to
        // be immediate. Waiting here for an unfinished task would block the test.
        Assert.False(Bank.BuyConsumable(Goods[1]).Result);
        Assert.Equal(["two"], failed);

        game.Tap(answer);
        game.StepUntil(() => buying.IsCompleted);
        Assert.False(buying.Result);
        Assert.Equal(["two", "one"], failed);
        // No entry may remain in processedPurchase, in addition to the coins staying at 300.
        Assert.Equal((300, 0), (Money, User.processedPurchase.Count));
        Assert.Contains(reason, game.LogText);
    }

    [Fact]
    public void The_price_of_the_store_is_used_and_remembered_for_the_next_start()
    {
        using (var game = Start(_folder))
        {
            // Right after the start the configured price of 7 applies; the store's 4.99 arrives
            // only while the game is stepped.
            Assert.Equal(7, Goods[0].Price);
            game.StepUntil(static () => Goods[0].Price == 4.99m);
        }
        // The configuration again says 7 and nothing is stepped here, so 4.99 can only come from
        // what the first game saved in the folder.
        using (Start(_folder)) Assert.Equal((4.99m, "USD"), (Goods[0].Price, Goods[0].Currency));
    }

    [Fact]
    public void Players_who_cannot_afford_moves_return_from_the_bank_and_continue_once_they_can()
    {
        using var level = Play(PlayedLevel.Hopeless);
        level.Play();
        level.Tap(Window.PreloseWindow, "continueButton");
        // With 50 coins the first attempt ends in the bank. Closing it has to bring back the same
        // window, because the next tap looks for its button there.
        level.Tap(Window.Bank, "closeButton");
        level.Tap(Window.PreloseWindow, "continueButton");
        Buy(level);
        level.StepUntil(() => level.IsPlaying);
        // 50 coins and 1000 from the pack, less 100 for the moves, leave 950. The five lives show
        // that continuing costs none.
        Assert.Equal((950, 5, 5), (Money, Lives.Value, PlayedLevel.Screen!.LogicController.LogicCore.MovesCount));
        // A bank that opens late would appear during these steps.
        level.Step(60);
        Assert.False(IsShowing(Window.Bank));
        Assert.True(RunningGame.System.ViewManager.GetInputEnabled());
    }

    [Fact]
    public void The_bank_leads_back_to_the_booster_with_or_without_coins_for_it()
    {
        using var level = Play(PlayedLevel.Endless);
        var booster = RunningGame.System.SystemModel.Boosters.GamefieldBoosters[0];
        RunningGame.System.ViewManager.Show<BoosterPurchaseWindowController, BoosterPurchaseParameter>(
            Window.BoosterPurchase, new BoosterPurchaseParameter(new BoostersVariant(null, booster), Window.Empty));
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        level.Tap(Window.Bank, "closeButton");
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        Buy(level);
        // Read after the coins are bought and before the booster is, so that the difference is the
        // booster purchase alone.
        int stock = User.boosters[0].value;
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        level.Collect();
        // The booster costs 100 of the 1050 coins and adds three pieces.
        Assert.Equal((950, stock + 3), (Money, User.boosters[0].value));
    }

    /// <param name="withEndless">Whether the pack also contains an hour of unlimited lives.</param>
    [Theory]
    [InlineData(false, 950)]
    [InlineData(true, 1050)]
    public void Buying_coins_for_lives_also_gives_the_lives(bool withEndless, int expected)
    {
        using var level = Play(PlayedLevel.Endless);
        level.Leave();
        (Lives.Value, Lives.LastSpentLifeTimer) = (1, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        RunningGame.System.ViewManager.Show(Window.LivesRestore);
        level.Tap(Window.LivesRestore, "buyButton");
        // Added after the tap that leads to the bank and before the purchase, so the game has to
        // notice the change when it returns to the refill.
        if (withEndless) User.additionalLives.AddEndlessTime(LifeDataType.Default, 60, RewardSource.NONE);
        Buy(level);
        level.Step(120);
        Assert.Equal((expected, 5), (Money, Lives.Value));
        Assert.False(RunningGame.System.ViewManager.IsShowingAnyWindow);
    }

    /// <param name="button">Leads to the bank: the plus next to the coins, or the refill.</param>
    [Theory]
    [InlineData("plusButton")]
    [InlineData("buyButton")]
    public void After_a_purchase_the_lives_still_lead_back_to_the_window_before_them(string button)
    {
        using var level = Play(PlayedLevel.Endless);
        level.Leave();
        (Lives.Value, Lives.LastSpentLifeTimer) = (1, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        var views = RunningGame.System.ViewManager;
        views.Show(Window.LivesRestore, leadsTo: Window.NotEnough);
        level.Tap(Window.LivesRestore, button);
        Buy(level);
        // The plus only sells coins, so the player returns to the lives and closes them by hand.
        // The refill completes by itself and goes straight on to NotEnough.
        if (button == "plusButton")
        {
            Assert.Equal((Window.LivesRestore, false), (views.GetCurrentWindow(), views.IsWindowWaiting));
            level.Tap(Window.LivesRestore, "closeButton");
        }
        Assert.Equal((Window.NotEnough, false), (views.GetCurrentWindow(), views.IsWindowWaiting));
    }

    [Fact]
    public void A_purchase_on_the_way_to_a_level_leads_to_the_level_instead_of_back()
    {
        using var level = Play(PlayedLevel.Endless);
        level.Leave();
        (Lives.Value, Lives.LastSpentLifeTimer) = (0, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        var views = RunningGame.System.ViewManager;
        // The parameter true marks the way to a level. It has to win over leadsTo, so NotEnough
        // must never have been visited.
        views.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true, leadsTo: Window.NotEnough);
        level.Tap(Window.LivesRestore, "buyButton");
        Buy(level);
        level.StepUntil(() => level.IsPlaying);
        Assert.False(views.IsShowingAnyWindow || views.IsVisited(Window.NotEnough));
    }

    static bool IsShowing(Window window) => RunningGame.System.ViewManager.IsShowing(window);

    /// <summary>Opens a level, with fifty coins and a bank with one pack.</summary>
    static PlayedLevel Play(string level)
    {
        // Comes first, because the lines below change the bank and the user of the game that it
        // starts. CreateGoods returns two packs, but the order lists only "one", so the bank
        // offers a single buy button.
        var played = new PlayedLevel(level);
        (RunningGame.System.SystemModel.BankModel.Goods, RunningGame.System.SystemModel.BankModel.Orders) = (
            CreateGoods(), [new BankOrder { Packs = ["one"] }]);
        // Leaves 50 of the 300 coins, too few for anything that costs 100.
        User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, 250), 0);
        return played;
    }

    /// <summary>Buys in the bank, which opens automatically.</summary>
    static void Buy(PlayedLevel level)
    {
        level.StepUntil(static () => IsShowing(Window.Bank));
        level.Step(60);
        // Checks that the bank shows the 1000 coins of pack "one" before buying it.
        Assert.Equal("1 000", level.Engine.Root.FindActive("hardCurrencyValueText")!.Require<Label>().Text);
        level.Tap("buyButton");
        level.StepUntil(() => level.Engine.Root.FindActive("payButton") != null);
        level.Tap("payButton");
        level.Collect();
    }

    /// <summary>
    /// Builds new objects on each call, so a price changed by one game does not reach another.
    /// Price and StatisticPrice differ so that a test can tell which of them was counted.
    /// </summary>
    static List<BankGoods> CreateGoods() =>
    [
        .. new[] { "one", "two" }.Select(static id => new BankGoods
        {
            Id = id, PackId = id, Price = 7, Currency = "USD", StatisticPrice = 5,
            RewardModel = RewardModel.OfCoins(1000),
        }),
    ];

    /// <summary>A player who has visited the world.</summary>
    static RunningGame Start(string folder)
    {
        // The content has to be complete before Start is called at the end. It is the same for
        // every folder, so differences between two starts come from the saved files. The only
        // level is already completed in this state.
        var game = new RunningGame(folder);
        foreach (var (name, view) in Views) game.Content["gui", name] = view;
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(
            new SystemModel { Match3Levels = new() { Quantity = 1 }, BankModel = new BankModel { Goods = CreateGoods() } });
        game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        return game.Start();
    }

    /// <summary>Copies the files that the next start would find if the game were killed now.</summary>
    string CopyFolder(int number)
    {
        var copy = Directory.CreateDirectory(Path.Combine(_folder, "killed", $"{number}"));
        // Looks at the top level only, which leaves out the earlier copies below "killed" and
        // unfinished files such as qm_state.json.new.
        foreach (string file in Directory.GetFiles(_folder, "*.json")) File.Copy(file, Path.Combine(copy.FullName, Path.GetFileName(file)));
        return copy.FullName;
    }
}
