/*
 * Runs the authored rewards window together with the counters that its rewards fly to. Most tests
 * call Give, which applies rewards with a window, then step the game, tap and compare displayed
 * balances with expected ones. They cover the flight, skipping it, queued windows and the layout
 * of cells. The last tests use a cell and a windowless row of rewards on their own. Cells reads
 * the open window, and the nested Cards class stands in for an event that shows something after
 * the rewards.
 */
using System.Numerics;
using engine.scene;
using model.config;
using model.content;
using model.content.boosters;
using model.user;
using rewards;
using tests.events;
using views;

namespace tests.rewards;

public sealed class RewardsWindowTests : IDisposable
{
    static readonly Window Rewards = Window.RewardsWindow;

    readonly RunningGame _game = new();

    public RewardsWindowTests()
    {
        // Besides the window itself, the panels and buttons are needed as targets for the rewards
        // in flight.
        foreach (string name in new[] { nameof(Window.RewardsWindow), nameof(UiPanel.HardCurrencyPanel),
            nameof(UiPanel.PlayButtonContainer), nameof(UiPanel.PlayButton) })
            _game.Content["gui", name] = AuthoredViews.Find(name);
        _game.Start();
    }

    static ViewManager Views => RunningGame.System.ViewManager;
    static UserData User => RunningGame.System.User;
    static int ShownMoney => User.money.GetViewValue(MoneyData.Types.Hard);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_tap_sends_rewards_to_their_counters_which_update_as_each_one_lands()
    {
        var told = new List<string>();
        int money = ShownMoney, stars = User.stars.GetViewValue();
        var after = new Cards(told);
        // The event must take part before the rewards are given, so that it gets its turn after
        // the window.
        after.Join();
        Give(new RewardWindowParameter { OnStartFlyCallback = () => told.Add("fly"), CloseCallback = () => told.Add("closed") },
            MoneyRewardItem.OfCoins(50), MoneyRewardItem.OfCoins(20), Stars(3));
        _game.Step(60);
        // Both money rewards are merged into one cell: 50 + 20 = 70.
        Assert.Equal(["70", "x3"], Cells.Select(static cell => cell.RewardCountText.Text));
        Assert.Equal(money, ShownMoney);

        _game.Tap("title");
        _game.StepUntil(() => ShownMoney > money || User.stars.GetViewValue() > stars);
        // Exactly one of the two counters has changed at this moment, so the rewards do not land
        // together.
        Assert.NotEqual(ShownMoney > money, User.stars.GetViewValue() > stars);
        // Input is blocked during the flight and must be back after the window is gone, as checked
        // below.
        Assert.False(Views.GetInputEnabled());
        _game.StepUntil(static () => !Views.IsShowing(Rewards));
        _game.Step(2);
        Assert.Equal((money + 70, stars + 3, true), (ShownMoney, User.stars.GetViewValue(), Views.GetInputEnabled()));
        // The close callback is still missing, because it waits for the cards that come after the
        // window.
        Assert.Equal(["fly", "cards"], told);
        after.Close();
        _game.Step(2);
        Assert.Equal(["fly", "cards", "closed"], told);
    }

    [Fact]
    public void The_third_further_tap_skips_the_animation()
    {
        int money = ShownMoney;
        // An exception in the callback must not keep the coins from reaching their counter.
        Give(new RewardWindowParameter { OnStartFlyCallback = static () => throw new InvalidOperationException("test") }, MoneyRewardItem.OfCoins(50));
        _game.Step(60);
        _game.Tap("title");
        _game.StepUntil(() => ShownMoney == money + 50);

        Give(new RewardWindowParameter(), MoneyRewardItem.OfCoins(50), Stars(1));
        _game.Step(60);
        // The first tap starts the flight and the next three are the further ones. The balance is
        // checked before each tap, so it is the fourth tap in all that completes the display at
        // once.
        for (int i = 0; i < 4; i++)
        {
            Assert.Equal(money + 50, ShownMoney);
            _game.Tap(Vector2.Zero);
        }
        Assert.Equal(money + 100, ShownMoney);
        _game.StepUntil(static () => !Views.IsShowing(Rewards));
        // Leaves time for anything left of the skipped animation, which must not block input
        // again.
        _game.Step(120);
        Assert.True(Views.GetInputEnabled());
    }

    [Fact]
    public void Rewards_that_come_while_others_are_shown_are_shown_next()
    {
        int money = ShownMoney;
        Give(new RewardWindowParameter(), MoneyRewardItem.OfCoins(50));
        _game.Step(60);
        // Both arrive while the first window is open. They are neither merged nor lost, but get
        // windows of their own in the order given.
        foreach (int coins in new[] { 20, 10 }) Give(new RewardWindowParameter(), MoneyRewardItem.OfCoins(coins));
        foreach (string coins in new[] { "50", "20", "10" })
        {
            // Waits for a window with exactly one cell and the expected amount, so the old window
            // cannot be mistaken for the new one.
            _game.StepUntil(() => Views.IsShowing(Rewards) && Cells is [var cell] && cell.RewardCountText.Text == coins);
            _game.Step(60);
            _game.Tap("title");
        }
        // All three amounts have landed: 50 + 20 + 10 = 80.
        _game.StepUntil(() => ShownMoney == money + 80);
    }

    [Fact]
    public void Rewards_that_wait_are_not_shown_after_a_restart_with_another_state()
    {
        // The first reward opens the window and the second has to wait behind it.
        for (int i = 0; i < 2; i++) Give(new RewardWindowParameter(), MoneyRewardItem.OfCoins(50));
        _game.Step(60);
        var restart = RunningGame.System.Restart(new UserData());
        _game.StepUntil(() => restart.IsCompleted);
        _game.Step(10);
        // The waiting reward belonged to the previous state and must not appear for the new user.
        Assert.False(Views.IsShowingAnyWindow);
    }

    [Theory]
    [InlineData(0, 1, 1, 310)]
    [InlineData(0, 4, 1, 184)]
    [InlineData(0, 6, 1, 128)]
    [InlineData(0, 7, 2, 128)]
    [InlineData(0, 14, 2, 128)]
    [InlineData(1, 8, 2, 310)]
    public void Rewards_are_in_rows_below_the_most_important_ones(int main, int others, int rows, int firstSize)
    {
        // Each of the other rewards gets a different type, so that none are merged and every one
        // needs a cell.
        var given = Enumerable.Range(0, others).Select(static i => (IReward)new OnlyVisualRewardItem { type = (RewardType)(100 + i) })
            .Concat(Enumerable.Range(0, main).Select(static _ => (IReward)new HubKeysRewardItem { type = RewardType.hub_keys, value = 1, isView = true }));
        Give(new RewardWindowParameter(), [.. given]);
        _game.Step(90);
        // Without a main reward at most 12 cells are shown, with one at most 6 others. So 14
        // others give 12 cells, and 1 main with 8 others gives 1 + 6 = 7.
        Assert.Equal(Math.Min(others, main > 0 ? 6 : 12) + main, Cells.Count);
        // Cells at the same rounded height form a row, and the main reward has a row of its own.
        Assert.Equal(rows, Cells.Select(static cell => MathF.Round(cell.Node.Position.Y)).Distinct().Count());
        Assert.Equal(firstSize, Cells[0].Node.Size.X);
    }

    [Fact]
    public void A_cell_shows_every_kind_of_reward_in_its_own_way()
    {
        // One cell is used for all rewards in turn, so Init must also undo what the previous one
        // left. The infinity panel, for example, has to be hidden again for the last reward.
        var cell = AuthoredViews.Find("RewardItemPresenter").Clone(_game.Engine.Root).Require<RewardItemPresenter>();
        foreach (var (reward, picture, text) in new (IReward, string?, string?)[]
        {
            (MoneyRewardItem.OfCoins(150), "coin", "150"),
            (new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = TYPE.BOOSTER_1, value = 3 }, "hammer", "x3"),
            (new RewardsMultiplierRewardItem { type = RewardType.rewards_multiplier, multiplier = 2, value = 60 }, null, null),
            (new EndlessStartBoosterRewardItem { type = RewardType.endlessStart_Booster, boosterType = TYPE.BOOSTER_2, value = 60 }, "special-bomb", null),
            (new OnlyVisualRewardItem { type = RewardType.stars }, "won-star", "x1"),
        })
        {
            cell.Init(reward);
            var icon = cell.Node.Find("rewardTypeImage")!.Require<engine.draw.Image>();
            // A null picture means that the image is disabled. A null text is compared with
            // itself, so the text is not checked for that reward.
            Assert.Equal((picture, text ?? cell.RewardCountText.Text), (icon.Enabled ? icon.Sprite?.Name : null, cell.RewardCountText.Text));
            Assert.Equal(reward is EndlessStartBoosterRewardItem, cell.Node.Find("infinityBoosterPanel")!.ActiveSelf);
        }
        cell.EnableCountTextPlus();
        // The plus takes the place of the "x" in "x1".
        Assert.Equal("+1", cell.RewardCountText.Text);
    }

    [Fact]
    public void Rewards_without_a_window_rise_from_their_place()
    {
        int money = ShownMoney;
        var view = new Node("offer", Views.Canvas);
        var row = new Node("row", view).Add<FastRewardsController>();
        row.Init(new() { rewards = [MoneyRewardItem.OfCoins(50), Stars(2)] }, AuthoredViews.Find("RewardItemPresenter").Require<RewardItemPresenter>());
        // The cells stay invisible until the rewards are collected.
        Assert.All(row.Node.AllBelow<RewardItemPresenter>(), static cell => Assert.Equal(0, cell.ItemCanvas.Alpha));
        var collecting = row.Collect(new RewardStatisticData("test", "1"));
        // The balance grows at once. The row moves to the canvas for its animation, and by the end
        // it is back in its view with the counter updated.
        Assert.Equal((money + 50, Views.Canvas), (User.money.GetValue(MoneyData.Types.Hard), row.Node.Parent));
        _game.StepUntil(() => collecting.IsCompleted);
        Assert.Equal((money + 50, view), (ShownMoney, row.Node.Parent));
    }

    /// <summary>
    /// Searches the window anew on each read and needs it to exist.
    /// </summary>
    static List<RewardItemPresenter> Cells => Views.Get<RewardsWindowController>(Rewards)!.Node.AllBelow<RewardItemPresenter>();
    static StarsRewardItem Stars(int count) => new() { type = RewardType.stars, stars = count };

    /// <summary>
    /// Fills in the reward and its source, so callers set just the callbacks they care about.
    /// </summary>
    static void Give(RewardWindowParameter parameter, params IReward[] rewards)
    {
        parameter.RewardModel = new RewardModel { rewards = [.. rewards] };
        parameter.RewardSource = RewardSource.REWARD;
        RunningGame.System.GameController.RewardController.ApplyReward(parameter, needWindow: true, new RewardStatisticData("test", "1"));
    }

    /// <summary>Simulates new cards that the player looks at for any length of time.</summary>
    sealed class Cards(List<string> told) : SampleEvent, IAfterRewardsMT
    {
        /// <summary>
        /// Stays incomplete until Close, which may be called once, as a second SetResult would
        /// throw.
        /// </summary>
        readonly TaskCompletionSource _closed = new();

        public void Close() => _closed.SetResult();
        public bool CheckNeedToShowMT() => true;
        public void Preload() { }

        public Task ShowMT()
        {
            told.Add("cards");
            return _closed.Task;
        }
    }
}
