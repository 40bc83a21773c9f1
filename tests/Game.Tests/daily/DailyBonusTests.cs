/*
 * Checks when the daily bonus is offered, which day of the series it is, and when its reward
 * becomes visible. The tests set the stored days of the player, enter the world through Come or
 * Enter, and then look at the window and the saved data. Come disposes the controller as soon as
 * the world is open, while Enter returns it to tests that need it to react later. A bonus needs a
 * verified server clock, so several tests disconnect, synchronise and connect again.
 */
using core;
using daily.bonus;
using model.config;
using model.content;
using model.user;
using rewards;
using server;
using tests.server;
using views;

namespace tests.daily;

public sealed class DailyBonusTests : IDisposable
{
    readonly ServedGame _served = new(level: 0, prepare: static game =>
    {
        game.Content["configs", nameof(Window.DailyBonus)] = AuthoredViews.Find(nameof(Window.DailyBonus));
        game.Content["gui", nameof(Window.RewardsWindow)] = AuthoredViews.Find(nameof(Window.RewardsWindow));
    });

    readonly RunningGame _game;

    public DailyBonusTests()
    {
        _game = _served.Game;
        // Day n of the seven brings n stars, so the number of stars received tells which day was
        // claimed.
        RunningGame.System.SystemModel.DailyBonus = new DailyBonusModel
        {
            isActive = true, resourceGroup = ResourceGroup.configs,
            days =
            [
                .. Enumerable.Range(1, 7).Select(static day => new RewardModel { rewards = [new StarsRewardItem { type = RewardType.stars, stars = day }] }),
            ],
        };
    }

    static ViewManager Views => RunningGame.System.ViewManager;
    static UserDailyBonusData Data => RunningGame.System.User.dailyBonusData;
    /// <summary>
    /// The day in the server's local time, in the same count as the stored days, so tests can
    /// subtract from it.
    /// </summary>
    static int Today => TimeUtility.GetCurrentDay(ServerController.GetServerTimeInMilliseconds().ServerLocalTime, 0);
    /// <summary>
    /// The number shown to the player. It lags behind GetValue until the reward has been presented,
    /// and the tests rely on that difference.
    /// </summary>
    static int Stars => RunningGame.System.User.stars.GetViewValue();

    public void Dispose() => _served.Dispose();

    /// <summary>
    /// Starting from 3, one day later the series goes on with index 3. Two days or a clock set back
    /// by one restart it at index 0. On the same day the bonus comes only if the window was not
    /// shown yet.
    /// </summary>
    [Theory]
    [InlineData(1, true, 3)]
    [InlineData(2, true, 0)]
    [InlineData(-1, true, 0)]
    [InlineData(0, false, 3)]
    [InlineData(0, true, null)]
    public void Every_day_in_a_row_brings_the_next_bonus(int daysPassed, bool wasShown, int? offered)
    {
        (Data.lastBonusDay, Data.windowShownToday) = (3, wasShown);
        Come(daysPassed);
        // The stored day is one more than the offered index: 3 gives 4, and 0 gives 1. A null
        // stays null when 1 is added, so the old 3 is expected.
        Assert.Equal(offered + 1 ?? 3, Data.lastBonusDay);
        Assert.Equal(offered != null, Views.IsShowing(Window.DailyBonus));
    }

    [Fact]
    public void Closing_the_window_claims_what_it_shows()
    {
        int stars = Stars;
        Come(daysPassed: 5);
        // After five days the series has restarted, so the bonus is one star. It belongs to the
        // player at once, but the shown number waits.
        Assert.Equal((stars, stars + 1), (Stars, RunningGame.System.User.stars.GetValue()));
        var days = Views.Get<DailyBonusWindowController>(Window.DailyBonus)!.Node.AllBelow<DailyBonusItemPresenter>();
        Assert.Equal([DailyBonusItemState.Active, DailyBonusItemState.Tomorrow, DailyBonusItemState.Closed], days.Take(3).Select(static day => day.State));
        _game.Step(90);
        _game.Tap("closeButton");
        _game.StepUntil(static () => Views.IsShowing(Window.RewardsWindow));
        Assert.False(Views.IsShowing(Window.DailyBonus));
        Views.Hide(Window.RewardsWindow);
        // Only when the rewards window has closed does the shown number catch up.
        _game.StepUntil(() => Stars == stars + 1);
    }

    [Fact]
    public void A_claimed_bonus_follows_the_rewards_that_waited_behind_its_window()
    {
        int stars = Stars;
        Come(daysPassed: 5);
        var others = new RewardWindowParameter { RewardModel = new() { rewards = [MoneyRewardItem.OfCoins(50)] }, RewardSource = RewardSource.REWARD };
        // The bonus window is still open, so these coins have to wait behind it.
        RunningGame.System.GameController.RewardController.ApplyReward(others, needWindow: true, new RewardStatisticData("test", "1"));
        _game.Step(90);
        _game.Tap("closeButton");
        for (int shown = 0; shown < 2; shown++)
        {
            _game.StepUntil(static () => Views.IsShowing(Window.RewardsWindow));
            // The stars are still unchanged while either window is open, so the bonus must be the
            // second one. If it came first, the number would already have risen in the second
            // round.
            Assert.Equal(stars, Stars);
            var closing = Views.AsyncHide(Window.RewardsWindow);
            _game.StepUntil(() => closing.IsCompleted);
        }
        _game.StepUntil(() => Stars == stars + 1);
    }

    [Fact]
    public void The_next_bonus_arrives_at_midnight_if_the_game_is_open()
    {
        (Data.lastBonusDay, Data.windowShownToday) = (3, true);
        // The controller is kept alive here, because it has to notice the new day without another
        // entry into the world.
        using var bonus = Enter(daysPassed: 1);
        Assert.Equal(4, Data.lastBonusDay);
        Views.Hide(Window.DailyBonus);
        _game.Step(120);
        // On the same day the closed window must not come back by itself.
        Assert.False(Views.IsShowing(Window.DailyBonus));
        // Simulates midnight.
        Data.lastPlayDay--;
        _game.StepUntil(static () => Views.IsShowing(Window.DailyBonus));
        Assert.Equal(5, Data.lastBonusDay);
    }

    [Fact]
    public void The_bonus_arrives_when_the_clock_is_verified_even_after_the_town_has_opened()
    {
        (Data.lastBonusDay, Data.windowShownToday) = (3, true);
        // Synchronising without a connection leaves the clock unverified, so entering the world
        // does not raise the bonus day.
        ServedGame.Disconnect();
        _served.Wait(RunningGame.System.ServerController.TrySyncTime());
        using var bonus = Enter(daysPassed: 1);
        Assert.Equal(3, Data.lastBonusDay);
        _served.Connect();
        _served.Wait(RunningGame.System.ServerController.TrySyncTime());
        // The world is not entered again: the verified clock alone must bring the window.
        _game.StepUntil(static () => Views.IsShowing(Window.DailyBonus));
        Assert.Equal(4, Data.lastBonusDay);
    }

    [Fact]
    public void A_day_without_a_connection_counts_for_the_series_but_brings_no_bonus()
    {
        (Data.lastBonusDay, Data.windowShownToday) = (3, true);
        ServedGame.Disconnect();
        _served.Wait(RunningGame.System.ServerController.TrySyncTime());
        Come(daysPassed: 1);
        // The day is recorded as played, which keeps the series unbroken for tomorrow, while the
        // unset flag shows that its bonus was not given.
        Assert.Equal((3, Today, false), (Data.lastBonusDay, Data.lastPlayDay, Data.windowShownToday));
    }

    [Fact]
    public void The_bonus_of_a_day_that_began_without_a_connection_arrives_with_the_connection()
    {
        (Data.lastBonusDay, Data.windowShownToday) = (3, true);
        using var bonus = Enter(daysPassed: 0);
        int yesterday = Today;
        ServedGame.Disconnect();
        _served.Wait(RunningGame.System.ServerController.TrySyncTime());
        // The offset is in minutes, so 24 * 60 moves the server's clock on by one day, and
        // UpdateCheatOffset applies it.
        _game.Engine.Preferences.Set("serverTimeOffset", $"{24 * 60}");
        RunningGame.System.ServerController.UpdateCheatOffset();
        _game.StepUntil(() => Data.lastPlayDay == yesterday + 1);
        // The day has changed without a connection, so it counts as played but its bonus is still
        // owed.
        Assert.Equal(3, Data.lastBonusDay);
        _served.Connect();
        _served.Wait(RunningGame.System.ServerController.TrySyncTime());
        _game.StepUntil(static () => Views.IsShowing(Window.DailyBonus));
        Views.Hide(Window.DailyBonus);
        _game.Step(120);
        // The bonus that came with the connection counts once and is not offered again after
        // closing.
        Assert.Equal((4, false), (Data.lastBonusDay, Views.IsShowing(Window.DailyBonus)));
    }

    /// <summary>Starts the game this many days after the last time.</summary>
    void Come(int daysPassed) => Enter(daysPassed).Dispose();

    /// <summary>
    /// Pretends that the last play was the given number of days ago and opens the world; -1 puts it
    /// in the future. The controller is created before the switch, so that it is there when the
    /// world opens. The caller must dispose it.
    /// </summary>
    DailyBonusController Enter(int daysPassed)
    {
        var bonus = new DailyBonusController();
        Data.lastPlayDay = Today - daysPassed;
        var switching = Views.SwitchSceneAsync(Scene.World);
        // The window cannot be judged while the loading screen still covers the world.
        _game.StepUntil(() => switching.IsCompleted && !RunningGame.System.LoaderController.IsShowed);
        _game.Step(120);
        return bonus;
    }
}
