/*
 * Tests a game of picking ducks row by row, where finds are collected during a try and paid at its
 * end, or lost on giving up. The first three tests drive the controller alone, the fourth adds two
 * simple windows around it, and the last three open the event's own window and tap its nodes. Each
 * test gets a new game and controller from the constructor, starts a try and then picks. Tests
 * that need a hit or a miss on purpose read EmptyTarget from the live data instead of relying on a
 * fixed duck.
 */
using engine.draw;
using engine.text;
using engine.ui.controls;
using events.funnyducks;
using model.config;
using model.content;
using model.events.local;
using Newtonsoft.Json;
using rewards;
using tests.views;
using static tests.events.LocalEvent;

namespace tests.events;

/// <summary>Six rows of ducks with a coin each, and 100 coins as the grand prize. One empty duck is forgiven.</summary>
public sealed class DuckPondTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly FunnyDucksEventController _pond;

    public DuckPondTests()
    {
        // IndexMax 5 makes this one step serve rows 0 to 5, and its rewards are all one coin, so
        // six finds are worth 6 coins whichever ducks are picked. The prices 20, 50 and 60 differ
        // so that a balance shows which one was charged.
        _pond = Start<FunnyDucksEventController>(_game, new FunnyDucksEventModel
        {
            Type = LocalEventType.FunnyDucks, MainWindow = Window.Settings, GrandPrize = 100,
            AvailableFailsCount = 1, PaidTryCost = Price(60), SavePrices = [Price(20), Price(50)],
            Steps =
            [
                new() { IndexMax = 5,
                    RewardProbabilities = [
                        .. Enumerable.Range(0, 4).Select(static _ => new FunnyDucksProbability { ProbabilityPercent = 100, Reward = Coins(1) })] },
            ],
        });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void All_finds_and_the_grand_prize_are_given_once()
    {
        int before = Money;
        Assert.True(_pond.TryStart());
        Assert.NotNull(_pond.Pick(0));
        // The first find moves the try to the next row but is not paid yet.
        Assert.Equal((before, 1), (Money, _pond.Data.CurrentStep));
        for (int row = 1; row < _pond.RowCount; row++) Assert.NotNull(_pond.Pick(FullDuck()));
        // Six coins and the grand prize of 100 arrive with the last pick, so Collect must not pay
        // them again.
        Assert.Equal((before + 106, FunnyDucksPhase.Start), (Money, _pond.Data.Phase));
        _pond.Collect();
        Assert.Equal(before + 106, Money);
    }

    [Fact]
    public void Only_the_first_try_and_the_first_mistake_are_free()
    {
        int before = Money;
        _pond.TryStart();
        _pond.Pick(0);
        // One mistake is made on each of rows 1 to 4. The first is forgiven, the next two cost 20
        // and 50, and the last price repeats when the list is used up. The loop stops short of the
        // last row, so no grand prize disturbs the balance.
        foreach (int price in new[] { 0, 20, 50, 50 })
        {
            int empty = _pond.Data.EmptyTarget;
            Assert.Null(_pond.Pick(empty));
            // After a mistake even a full duck gives nothing until the player has paid to play on.
            Assert.Null(_pond.Pick(FullDuck()));
            Assert.True(_pond.TryPlayOn());
            Assert.Equal(before -= price, Money);
            // The row is repeated without the empty duck, so the next one always hides something.
            Assert.Null(_pond.Pick(empty));
            Assert.NotNull(_pond.Pick(FullDuck()));
        }
        _pond.GiveUp();
        Assert.True(_pond.TryStart());
        // Only the 60 for a further try is missing here, which also shows that the finds of the
        // abandoned try were not paid.
        Assert.Equal(before - 60, Money);
        _pond.GiveUp();
        RunningGame.System.User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, Money), 0);
        Assert.False(_pond.TryStart());
    }

    [Fact]
    public void A_try_continues_after_the_game_was_closed()
    {
        _pond.TryStart();
        _pond.Pick(0);
        // The JSON round trip stands for closing the game: the row, the phase, the targets, the
        // finds so far and the empty duck must all survive it.
        var stored = JsonConvert.DeserializeObject<FunnyDucksEventData>(JsonConvert.SerializeObject(_pond.Data))!;
        Assert.Equal((1, FunnyDucksPhase.PlayerTurn, 3, 1, _pond.Data.EmptyTarget),
            (stored.CurrentStep, stored.Phase, stored.CurrentTargets.Count, stored.CurrentRewards.Count, stored.EmptyTarget));
    }

    [Fact]
    public void After_its_time_the_pond_waits_for_a_player_who_reads_its_help_and_then_gives_the_finds()
    {
        // Settings is the MainWindow of the model above, and RateUs takes the part of the help
        // that is opened from it and leads back to it.
        foreach (var window in new[] { Window.Settings, Window.RateUs }) _game.Content["gui", $"{window}"] = TestView.Create($"{window}");
        RunningGame.System.ResourceManager.Initialize();
        var views = RunningGame.System.ViewManager;
        int before = Money;
        _pond.TryStart();
        _pond.Pick(0);
        views.Show(Window.Settings);
        views.Show(Window.RateUs, withHide: Window.Settings, leadsTo: Window.Settings);
        _game.Step(60);
        // The time runs out while the help is open. The event must outlive both the help and the
        // return to the main window, and end with its one coin paid when that window is left.
        _pond.SkipToEnd();
        _game.Step(3);
        Assert.NotNull(Find<FunnyDucksEventController>());
        views.Leave(Window.RateUs);
        _game.Step(60);
        Assert.NotNull(Find<FunnyDucksEventController>());
        views.Leave(Window.Settings);
        _game.Step(60);
        Assert.Equal((before + 1, null), (Money, Find<FunnyDucksEventController>()));
    }

    [Fact]
    public void Ducks_that_swim_away_before_the_first_row_cannot_be_picked()
    {
        Open();
        _game.Tap("mainButton");
        Assert.Equal(FunnyDucksPhase.PlayerTurn, _pond.Data.Phase);
        // The phase is already PlayerTurn, but the ducks are still moving, so this tap must not
        // count. The same tap works 180 steps later.
        TapDuck();
        Assert.Equal(0, _pond.Data.CurrentStep);
        _game.Step(180);
        TapDuck();
        Assert.Equal(1, _pond.Data.CurrentStep);

        // The player can take the finds while the next ducks arrive.
        _game.StepUntil(() => _game.Find("mainButton") != null);
        _game.Tap("mainButton");
        Assert.NotNull(_game.Find("question"));
        Assert.Equal("100", _game.Find("preWinGrandPrizeText")?.Require<Label>().Text);
    }

    [Fact]
    public void Neither_the_help_nor_the_shop_opens_until_the_duck_has_shown_its_find()
    {
        _pond.TryStart();
        Open();
        Button[] buttons = [_game.Find("infoButton")!.Require<Button>(), BuyCoins()];
        TapDuck();
        Assert.DoesNotContain(buttons, static button => button.IsInteractable());
        _game.Step(120);
        Assert.All(buttons, static button => Assert.True(button.IsInteractable()));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(2, 102)]
    public void The_grand_prize_is_celebrated_and_joins_the_coins_in_the_basket(int earlierFinds, int coins)
    {
        _pond.TryStart();
        for (int i = 0; i < earlierFinds; i++) _pond.Pick(FullDuck());
        // Jumping to the last row lets a single tap win the grand prize. The star is there so that
        // the last find brings no coin: the expected sums are 0 + 100 and 2 + 100.
        _pond.Data.CurrentStep = _pond.RowCount - 1;
        _pond.Data.CurrentTargets[0] = new StarsRewardItem { type = RewardType.stars, stars = 1 };
        Open();
        TapDuck(FullDuck());
        _game.StepUntil(() => _game.Find("salut") != null);
        var fader = _game.Find("fader")!.Require<Image>();
        // The first check falls in the middle of the celebration, with the screen dimmed and
        // buying locked. After 120 more steps the dimming is gone, and Assert.Single accepts just
        // one coin cell, so the prize must be merged with the earlier coins.
        _game.Step(60);
        Assert.Equal((0.5f, false), (fader.Alpha, BuyCoins().IsInteractable()));
        _game.Step(120);
        var cell = Assert.Single(_game.Find("basket")!.AllBelow<RewardItemPresenter>(), static shown => shown.Reward is MoneyRewardItem);
        Assert.Equal((0, coins, 1), (fader.Alpha, cell.Reward.Value, cell.ItemCanvas.Alpha));
    }

    /// <summary>
    /// The views are registered before the resource manager is initialized and the window is shown
    /// after that. The 180 steps let the opening play out, so that taps are accepted when a try is
    /// already running.
    /// </summary>
    void Open()
    {
        foreach (string folder in new[] { "expansion_24_funny_ducks", "kit", "hud" })
            foreach (var (name, view) in AuthoredViews.FindAll(folder)) _game.Content["gui", name] = view;
        RunningGame.System.ResourceManager.Initialize();
        RunningGame.System.ViewManager.Show(Window.FunnyDucksWindow);
        _game.Step(180);
    }

    /// <summary>
    /// Counts ducks in the order in which the node tree lists their targets, and taps where the
    /// active duck node is at that moment.
    /// </summary>
    void TapDuck(int duck = 0) => _game.Tap(_game.Engine.Root.AllBelow<FunnyDucksTarget>().ElementAt(duck).Node.FindActive("duck")!.Position);

    Button BuyCoins() => _game.Find("HardCurrencyPanel")!.FindActive("plusButton")!.Require<Button>();

    /// <summary>
    /// Gives the index of a duck that hides something: 1 if the empty one is at 0, otherwise 0.
    /// </summary>
    int FullDuck() => _pond.Data.EmptyTarget == 0 ? 1 : 0;

    static FunnyDuckSavePrice Price(int coins) => new() { Price = new MoneyData(MoneyData.Types.Hard, coins) };
}
