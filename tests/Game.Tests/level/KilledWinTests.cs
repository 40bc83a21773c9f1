/*
 * Checks that a win is not lost when the game is killed during its celebration. Kill begins the
 * win, then writes the user's data to JSON and reads it back as the state that a killed game would
 * leave. The tests alter this copy, for instance to move it into the past, and StartWith restarts
 * the game with it, which counts the win. An event that gives a step per won level shows whether
 * and how often it counted.
 */
using core;
using events.ruler;
using level;
using match3.model;
using model.config;
using model.content;
using model.events.local;
using model.user;
using tests.events;

namespace tests.level;

/// <summary>A win whose celebration was killed, and an event that gives a step for each won level.</summary>
public sealed class KilledWinTests : IDisposable
{
    const long Hour = TimeUtility.MillisecondsInHour;

    readonly RunningGame _game = new();

    public KilledWinTests()
    {
        var ruler = new RulerEventModel
        {
            Id = "ruler", Type = LocalEventType.Ruler, DurationInHours = 24, RepeatDelayInHours = 48, Conditions = new EventConditions { CompletedLevel = 1 },
            StepsProto = { [1] = new() { rewardModel = LocalEvent.Coins(10) }, [9] = new() { rewardModel = LocalEvent.Coins(20) } },
        };
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        _game.Content["configs", "local_events_bin"] = RecordCodec.Write(new LocalEventsModel { Events = [ruler] });
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 3 },
            LivesModel = new() { Lives = { [LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 } } },
        });
        _game.Content["", "Levels/2.json"] = _game.Content["", "Levels/3.json"] = PlayedLevel.Compile(PlayedLevel.Easy);
        _game.Start();
        // The event has to be running before a win begins, or there would be no active data to
        // move into the past.
        _game.StepUntil(static () => LocalEvent.Find<RulerEventController>() != null);
    }

    static UserData User => RunningGame.System.User;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void It_counts_for_an_event_that_has_ended_since_with_the_multiplier_of_its_level(int multiplier, int steps)
    {
        if (multiplier > 1) User.rewardsMultiplierUserData.Add(multiplier, minutes: 10, RewardSource.NONE);
        var killed = Kill();
        // Win and start of the event move back together, so the win still lies within the event.
        // After 30 hours the event, which lasts 24, is over.
        killed.celebratedWin!.time -= 30 * Hour;
        killed.newEvents.Active.OfType<RulerEventData>().Single().startTimestamp -= 30 * Hour;
        // With no multiplier left in the user's data, two steps can only come from the one stored
        // with the win.
        killed.rewardsMultiplierUserData.Multipliers.Clear();
        Assert.Equal(steps, StartWith(killed).CompletedSteps);
    }

    [Fact]
    public void It_does_not_count_for_an_event_that_only_starts_afterwards()
    {
        var killed = Kill();
        // Without its active data the event starts anew after the restart, later than the win, so
        // the win gives no step.
        killed.newEvents.Active.Clear();
        Assert.Equal(0, StartWith(killed).CompletedSteps);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 20)] // Saved by an older version
    public void It_is_counted_with_the_moves_that_were_left(bool isKnown, int expected)
    {
        var killed = Kill(movesLeft: 3);
        // A save without this number falls back to 20 moves.
        if (!isKnown) killed.celebratedWin!.movesLeft = null;
        int? counted = null;
        // Attached to the copy before the restart, because the win is counted while the game
        // starts.
        killed.gameData!.MaxCompletedMatch3LevelChanged += (_, _) => counted = User.LevelData!.MovesCount;
        StartWith(killed);
        Assert.Equal(expected, counted);
    }

    [Fact]
    public void A_win_that_was_counted_at_its_last_goal_is_not_kept_for_the_next_start()
    {
        var level = new LevelData();
        _game.Step();
        // Take counts the win at once. The Begin that follows must neither count it again, which
        // would give 3, nor store it for the next start.
        WinController.Take(level, coins: 10);
        WinController.Begin(level, coins: 10);
        Assert.Equal((2, null), (User.MaxCompletedMatch3Level, User.celebratedWin));
    }

    UserData Kill(int movesLeft = 0)
    {
        // Continue in the game's own frames instead of those of the test runner.
        _game.Step();
        WinController.Begin(new LevelData { MovesCount = movesLeft }, coins: 10);
        // The copy shares no objects with the running user, so changes to it cannot reach the game
        // before the restart.
        return RecordJson.Read<UserData>(RecordJson.Write(User));
    }

    RulerEventData StartWith(UserData killed)
    {
        var restart = RunningGame.System.Restart(killed);
        _game.StepUntil(() => restart.IsCompleted && LocalEvent.Find<RulerEventController>() != null);
        // Whatever happens to the event, the level itself must count exactly once: from 1 to 2.
        Assert.Equal(2, User.MaxCompletedMatch3Level);
        return LocalEvent.Find<RulerEventController>()!.Data;
    }
}
