/*
 * Follows a piggy bank from the first win to its purchase or its refusal, including a game killed
 * in the middle of a payment. Start builds a game whose shop pack, event and segment refer to each
 * other by id, and waits until the box is usable. Win then feeds the box by raising the level
 * counter. Box is looked up again at each access and becomes null when the event ends, which the
 * tests use as the sign of its end. The folder is per test, so a second game can be started from
 * copied saves.
 */
using events.moneybox;
using match3.model;
using model.config;
using model.content;
using model.events.local;

namespace tests.events;

/// <summary>A piggy bank that takes ten coins for every six of a level, and holds 100.</summary>
public sealed class MoneyboxTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame _game;

    public MoneyboxTests() => _game = Start(_folder);

    static MoneyboxEventController? Box => RunningGame.System.GameController.Find<MoneyboxEventController>();
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Wins_fill_the_piggy_bank_up_to_its_limit()
    {
        Assert.True(Box!.CanShowFirstWindow);
        Win(7);
        // Seven coins times 5/3 are 11.67, of which the whole 11 are kept.
        Assert.Equal((11, false), (Box.Data.AccumulatedAmount, Box.OpenState.Value));
        // A bonus level adds nothing, however large its reward.
        Win(300, isBonus: true);
        Assert.Equal(11, Box.Data.AccumulatedAmount);
        // Sixty coins would add 100 to the 11, but the amount stops at 100.
        Win(60);
        Assert.Equal((100, true), (Box.Data.AccumulatedAmount, Box.OpenState.Value));
        // Once closed by hand, the open state must not be set again by a win that adds nothing to
        // a full box.
        Box.OpenState.SetOpen(false);
        Win(60);
        Assert.Equal((100, false), (Box.Data.AccumulatedAmount, Box.OpenState.Value));
    }

    /// <summary>The time runs out during the payment, and the game is killed before the player gets the coins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Buying_the_piggy_bank_gives_its_coins_once_and_ends_the_event(bool isKilled)
    {
        // Thirty coins become 50, which is above the minimum of 40, so the box can be bought.
        Win(30);
        var buying = Box!.Buy();
        _game.StepUntil(() => _game.Find("payButton") != null);
        Box.SkipToEnd();
        _game.Step(3);
        // A purchase in progress keeps the event alive past its time; otherwise the payment would
        // have no box to empty.
        Assert.NotNull(Box);
        _game.Tap("payButton");
        if (isKilled)
        {
            while (!File.Exists(Path.Combine(_folder, "test_store.json"))) _game.Step();
            // The saves are copied as soon as the store's file appears and before the old game is
            // disposed of, so whatever that game writes later cannot reach the copy.
            string copy = Directory.CreateDirectory(Path.Combine(_folder, "killed")).FullName;
            foreach (string file in Directory.GetFiles(_folder, "*.json")) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
            _game.Dispose();
            // The restarted game may finish the purchase and end the event at once, so waiting for
            // a usable box could last forever.
            _game = Start(copy, needsBox: false);
        }
        else _game.StepUntil(() => buying.IsCompleted);
        _game.StepUntil(static () => Box == null);
        // The extra steps leave time for a second payment to show. The result is the initial 300
        // coins plus the 50 from the box.
        _game.Step(120);
        Assert.Equal((350, 0), (Money, RunningGame.System.User.newEvents.Active.OfType<MoneyboxEventData>().Single().AccumulatedAmount));
    }

    /// <summary>
    /// Twenty coins become 33, below the minimum of 40, and the box is gone; 24 become exactly 40,
    /// which is enough.
    /// </summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(24, true)]
    public void After_its_time_a_sufficiently_full_piggy_bank_can_still_be_bought(int coins, bool isOffered)
    {
        Win(coins);
        Box!.SkipToEnd();
        _game.Step(3);
        Assert.Equal(isOffered, Box != null);
        if (Box is not { } box) return;
        // After its time the box takes no more coins, so the amount stays at 40.
        Win(10);
        Assert.Equal(40, box.Data.AccumulatedAmount);
        var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted && RunningGame.System.ViewManager.IsShowing(Window.MoneyBoxLastChance));
        _game.Step(60);
        // Closing the last offer counts as a refusal: the event ends and the player's 300 coins
        // are unchanged.
        _game.Tap("closeButton");
        Assert.Null(Box);
        Assert.Equal(300, Money);
    }

    static void Win(int coins, bool isBonus = false)
    {
        // The level data must be in place first, because raising the counter is what makes the box
        // read the reward.
        RunningGame.System.User.LevelData = new LevelData { isBonus = isBonus, winReward = RewardModel.OfCoins(coins) };
        RunningGame.System.User.gameData!.MaxCompletedMatch3Level++;
    }

    static RunningGame Start(string folder, bool needsBox = true)
    {
        var game = new RunningGame(folder);
        foreach (var (name, view) in AuthoredViews.FindAll("shop")) game.Content["gui", name] = view;
        foreach (var (name, view) in AuthoredViews.FindAll("expansion_14_mb")) game.Content["expansion_14_mb", name] = view;
        game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        // The ids tie the parts together: the goods and the segment share the pack "pig", and the
        // reward of the pack names the event "box".
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 50 },
            BankModel = new BankModel { Goods = [new BankGoods { Id = "pig", PackId = "pig", StatisticPrice = 3, RewardModel = new RewardModel { rewards =
                [MoneyRewardItem.OfCoins(1), new EventIdRewardItem { type = RewardType.event_id, eventId = "box", packId = "pig" }] } }] },
            EventsModel = new LocalEventsModel { Events = [new MoneyboxEventModel
            {
                Id = "box", Type = LocalEventType.Moneybox, DurationInHours = 24, RepeatDelayInHours = 48, Conditions = new(),
                Segments = [new MoneyboxEventSegment { packId = "pig", MoneyMultiplier = 5f / 3, MinMoneyAmount = 40, MaxMoneyAmount = 100 }],
            }] },
        });
        game.Start();
        if (needsBox) game.StepUntil(static () => Box is { WindowIsReady: true } box && !box.OnPause());
        return game;
    }
}
