/*
 * Follows a player without lives through the windows that offer more, and back to a level. Most
 * tests lose or remove the last life, choose a way out of the LivesRestore window, and check the
 * pool, the money and where the player ends up. The last one instead starts a game from a state in
 * which a level was still open.
 */
using engine.tasks;
using level;
using model.config;
using model.user;
using views;

namespace tests.level;

/// <summary>Offers without lives, and the way back.</summary>
public sealed class LivesTests
{
    const int RechargeTime = 1_800_000;

    static AdditionalLifeData Pool => RunningGame.System.User.additionalLives.GetLifeData(LifeDataType.Default);
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);
    static bool IsShowing(Window window) => RunningGame.System.ViewManager.IsShowing(window);

    [Fact]
    public void After_losing_the_last_life_players_buy_more_and_try_again()
    {
        using var level = LoseLastLife();
        level.Tap(Window.LevelFailed, "playButton");
        // Closing the offer must lead back to the failed level, where the player can choose again.
        level.Tap(Window.LivesRestore, "closeButton");
        level.Tap(Window.LevelFailed, "playButton");
        level.Tap(Window.LivesRestore, "buyButton");
        level.StepUntil(() => level.IsPlaying);
        // Buying fills the pool to its maximum of 5, so no recharge is running and the timer is 0.
        // It costs 100 of 300 coins.
        Assert.Equal((5, 0, 200), (Pool.Value, Pool.LastSpentLifeTimer, Money));
    }

    [Fact]
    public void Players_who_cannot_pay_wait_for_a_life_and_try_again()
    {
        using var level = LoseLastLife();
        // Leaves 50 coins, less than the price of 100, so the buy button leads to the bank.
        RunningGame.System.User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, 250), 0);
        level.Tap(Window.LevelFailed, "playButton");
        level.StepUntil(static () => IsShowing(Window.LivesRestore));
        level.Step(60);
        level.Tap("buyButton");
        level.Tap(Window.Bank, "closeButton");
        Assert.Equal((0, 50), (Pool.Value, Money));

        // Moves the last loss back by one recharge time, as if 30 minutes had passed. That is
        // worth exactly one life.
        Pool.LastSpentLifeTimer -= RechargeTime;
        level.Tap(Window.LivesRestore, "closeButton");
        level.Tap(Window.LevelFailed, "playButton");
        level.StepUntil(() => level.IsPlaying);
        // The refilled life is still there during play: starting a level does not take it.
        Assert.Equal(1, Pool.Value);
    }

    [Fact]
    public void Unlimited_lives_lead_to_the_next_attempt_and_close_the_window_when_they_end()
    {
        using var level = LoseLastLife();
        level.Tap(Window.LevelFailed, "playButton");
        level.StepUntil(static () => IsShowing(Window.LivesRestore));
        RunningGame.System.User.additionalLives.AddEndlessTime(LifeDataType.Default, 1, RewardSource.NONE);
        level.Tap(Window.LivesRestore, "playButton");
        level.StepUntil(() => level.IsPlaying);

        level.Leave();
        RunningGame.System.ViewManager.Show(Window.LivesRestore);
        level.Step(60);
        Assert.True(IsShowing(Window.LivesRestore));
        // Ends the unlimited time while the window is open. It has to notice this and close by
        // itself.
        Pool.EndlessTimer = 0;
        level.Step(60);
        Assert.False(IsShowing(Window.LivesRestore));
    }

    [Fact]
    public void A_window_leads_back_even_if_its_receiver_fails()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        // The receiver throws when the window closes. The window named by leadsTo must open all
        // the same, and the error must reach the log.
        RunningGame.System.ViewManager.Show<LivesRestoreWindowController, bool>(
            Window.LivesRestore, false, new FailingReceiver(), leadsTo: Window.QuitLevelWindow);
        level.Tap(Window.LivesRestore, "closeButton");
        Assert.True(IsShowing(Window.QuitLevelWindow));
        Assert.Contains(nameof(FailingReceiver), level.Log);
    }

    [Fact]
    public void In_the_world_the_level_begins_as_soon_as_there_are_lives()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Leave();
        // Lives are removed in the world, so starting a level leads to the offer instead.
        Pool.Value = 0;
        Play();
        // Giving up the offer leaves the player in the world, whereas buying starts the level
        // without another tap on "Play".
        level.Tap(Window.LivesRestore, "closeButton");
        Assert.Equal(Scene.World, RunningGame.System.ViewManager.CurrentScene);
        Play();
        level.Tap(Window.LivesRestore, "buyButton");
        level.StepUntil(() => level.IsPlaying);
        Assert.Equal(5, Pool.Value);

        static void Play() => RunningGame.System.GameController.StartPlayController.TryStartMatch3().Forget();
    }

    [Fact]
    public void Closing_the_game_does_not_save_the_life_of_a_level()
    {
        long opened = DateTimeOffset.UtcNow.AddMinutes(-10).ToUnixTimeMilliseconds();
        using var game = new RunningGame();
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 1 },
            LivesModel = new() { Lives = { [LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = RechargeTime } } },
        });
        // With three dollar signs only triple braces insert a value, so the braces of the JSON can
        // stand as they are.
        game.Content["configs", "state"] =
            $$$"""{ "additionalLives": { "LivesDictionary": { "Default": { "Value": 5, "OpenedLevelTime": {{{opened}}} } } } }""";
        game.Start();
        // The life counts as spent when the level was opened, not when the game starts again. The
        // 10 minutes since then count towards the 30 that a new life takes.
        Assert.Equal((4, opened), (Pool.Value, Pool.LastSpentLifeTimer));
    }

    /// <summary>
    /// The single move of this level is soon used up by the bot, and giving up takes the one life
    /// that was set before. The caller owns the returned level and has to dispose it.
    /// </summary>
    static PlayedLevel LoseLastLife()
    {
        var level = new PlayedLevel(PlayedLevel.Hopeless);
        Pool.Value = 1;
        level.Play();
        level.Tap(Window.PreloseWindow, "giveUpButton");
        return level;
    }

    sealed class FailingReceiver : IWindowClosedCallbackReceiver
    {
        public void OnWindowClosed(Window window, bool wasWindowActionSuccessful) => throw new InvalidOperationException("broken");
    }
}
