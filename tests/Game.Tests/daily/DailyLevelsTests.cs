/*
 * Checks which level the player is offered next: the level of the day, with the suffix "_daily",
 * or the usual one. Enter moves the player's last day back, shows the world again and returns the
 * name of the next level. CompleteCurrent then finishes or skips that level, and the next call of
 * Enter shows the effect. The clock has to be synchronised with the server before a daily level is
 * expected, so the tests wait for that first.
 */
using daily.levels;
using level;
using model.config;
using model.content;
using model.user;
using server;
using tests.events;
using tests.server;

namespace tests.daily;

public sealed class DailyLevelsTests : IDisposable
{
    readonly ServedGame _served = new(level: 20);

    /// <summary>
    /// The player starts at level 20, above the required 15. There are three daily levels, of which
    /// the last two repeat, and two skipped days switch them off for three days.
    /// </summary>
    public DailyLevelsTests() => RunningGame.System.SystemModel.DailyLevelsModel = new DailyLevelsModel
    {
        available = true, availableAtLevel = 15, levelsPrefix = "_daily", maxLevelCount = 3, repeatByLastLevelCount = 2,
        skipCountForDisable = 2, waitingDayCountAfterSkip = 3,
        rewardModel = new RewardModel
        {
            rewards = [new EndlessLiveRewardItem { type = RewardType.endlessLive, value = 1 }, new StarsRewardItem { type = RewardType.stars, stars = 7 }],
        },
        rewardsCountByGoal = [2],
    };

    static DailyLevelsController Levels => RunningGame.System.GameController.DailyLevelsController;
    static UserGameData Progress => RunningGame.System.User.gameData!;

    public void Dispose() => _served.Dispose();

    [Fact]
    public void One_level_a_day_is_played_or_skipped()
    {
        _served.Game.Step();
        _served.Game.StepUntil(static () => ServerController.GetServerTimeInMilliseconds().IsSync);
        Assert.Equal("1_daily", Enter());
        Levels.CompleteCurrent(skip: false);
        // The level of the day is done, so entering again on the same day offers the usual one.
        Assert.Equal("1", Enter());

        Assert.Equal("2_daily", Enter(daysLater: 1));
        Levels.CompleteCurrent(skip: true);
        Assert.Equal("1", Progress.GetLevelName());
        // Skipping ends the daily level only for that day: the same level, not the third, returns
        // on the next one.
        Assert.Equal("2_daily", Enter(daysLater: 1));
        Levels.CompleteCurrent(skip: true);
        // After two skipped levels there are none for three days.
        Assert.Equal("1", Enter(daysLater: 3));
        // The pause has passed, and the second level is still the one to play, since neither skip
        // moved the count on.
        Assert.Equal("2_daily", Enter(daysLater: 1));
        Levels.CompleteCurrent(skip: false);
        Assert.Equal("3_daily", Enter(daysLater: 1));
        Levels.CompleteCurrent(skip: false);
        // The third level is the last, so the count goes back to the second, the first of the two
        // that repeat.
        Assert.Equal("2_daily", Enter(daysLater: 1));
    }

    [Theory]
    [InlineData(1, "1")]
    [InlineData(20, "1_daily")]
    public void The_level_of_the_day_waits_while_the_player_plays_for_an_event_unless_all_levels_are_won(int levels, string next)
    {
        _served.Game.StepUntil(static () => ServerController.GetServerTimeInMilliseconds().IsSync);
        Assert.Equal("1_daily", Enter());
        RunningGame.System.SystemModel.Match3Levels.Quantity = levels;
        var starting = RunningGame.System.GameController.StartPlayController.TryStartUsualLevel();
        _served.Game.StepUntil(() => starting.IsCompleted);
        _served.Game.Step(3);
        // In both cases the level that starts is the usual "1". Only the next level differs: with
        // one level it stays "1", with twenty it is the level of the day.
        Assert.Equal((next, "1"), (Progress.GetLevelName(), RunningGame.System.User.LevelData!.levelName));
        // Playing a usual level does not use up the level of the day, which is offered again in
        // the world.
        Assert.Equal("1_daily", Enter());
    }

    [Theory]
    [InlineData(Window.MoreStar)]
    [InlineData(Window.NotEnoughKeysWindow)]
    public void Windows_about_missing_stars_and_keys_lead_to_a_level_that_gives_them(Window window)
    {
        _served.Game.Content["gui", $"{window}"] = AuthoredViews.Find($"{window}");
        // The view is added after the game was created, so the resources are initialised again
        // before the window is shown.
        RunningGame.System.ResourceManager.Initialize();
        _served.Game.StepUntil(static () => ServerController.GetServerTimeInMilliseconds().IsSync);
        Assert.Equal("1_daily", Enter());
        RunningGame.System.ViewManager.Show(window);
        _served.Game.StepUntil(() => RunningGame.System.ViewManager.IsShowing(window));
        _served.Game.Step(90);
        _served.Game.Tap("playButton");
        // The daily level was next until the tap, so the button itself must have switched to the
        // usual one.
        Assert.Equal("1", Progress.GetLevelName());
    }

    [Fact]
    public void Collected_coffee_is_rewarded()
    {
        Assert.Empty(DailyLevelsController.GetRewards(0));
        // The first reward grows with the collected number, while the stars stay at 7 however much
        // was collected.
        Assert.Equal([2, 7], DailyLevelsController.GetRewards(4).Select(static reward => reward.Value));
        Assert.Equal([4, 7], DailyLevelsController.GetRewards(6).Select(static reward => reward.Value));
        // The configured reward must keep its value of 1, otherwise each calculation would enlarge
        // the next.
        Assert.Equal(1, RunningGame.System.SystemModel.DailyLevelsModel.rewardModel!.rewards[0].Value);
    }

    [Fact]
    public void The_level_of_the_day_promises_no_points_of_events()
    {
        new Cup().Join();
        _served.Game.StepUntil(static () => ServerController.GetServerTimeInMilliseconds().IsSync);
        Assert.Equal("1_daily", Enter());
        // The cup is already joined, so the empty list comes from the daily level and not from the
        // lack of an event. Once that level is completed, the same call finds the cup's item.
        Assert.Empty(new HardLevelStickerController(1).Items);
        Levels.CompleteCurrent(skip: false);
        Assert.Equal("1", Enter());
        Assert.Single(new HardLevelStickerController(1).Items);
    }

    /// <summary>
    /// An event whose reward item can be shown on a level's sticker.
    /// </summary>
    sealed class Cup : SampleEvent, IHaveMultiplyRewards
    {
        public MultiplyRewardItem GetMultiplyRewardItem() => new("star", ResourceGroup.gui);
    }

    /// <summary>Enters the world.</summary>
    /// <returns>The next level.</returns>
    string Enter(int daysLater = 0)
    {
        // Move the player's own dates too.
        RunningGame.System.User.dailyLevels.lastDay -= daysLater;
        Progress.Reset();
        // The world may already be open, so the scene has to be restarted for the entry to happen
        // again.
        var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
        _served.Game.StepUntil(() => showing.IsCompleted);
        return Progress.GetLevelName();
    }
}
