/*
 * Checks when events timed by the game start, pause, end and repeat. Each test adds models to the
 * configuration and shows the world, which is when events are considered for a start; running
 * events are updated as the game is stepped. Time passes by moving the timestamps of the event
 * records back, except in the last test, which uses a server's clock. The game in the field can be
 * replaced during a test, and a restarted one gets the same folder, so saved progress carries
 * over.
 */
using core;
using events;
using match3.model;
using model.config;
using model.content;
using model.events;
using model.events.local;
using model.user;
using sales;
using tests.server;

namespace tests.events;

/// <summary>Events timed by the game, using sales in the bank as examples.</summary>
public sealed class LocalEventsTests : IDisposable
{
    const long Hour = TimeUtility.MillisecondsInHour;

    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame _game;

    public LocalEventsTests() => _game = StartGame();

    static UserData User => RunningGame.System.User;
    static LocalEventsController Events => RunningGame.System.GameController.LocalEventsController;

    public void Dispose()
    {
        // The game is disposed of before its folder is deleted, since it keeps its saved state
        // there.
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void An_event_starts_when_its_conditions_are_met_and_repeats()
    {
        Add(new BankEventModel
        {
            Id = "sale", Type = LocalEventType.BankOffer, DurationInHours = 48, RepeatDelayInHours = 72,
            Conditions = new EventConditions { CompletedLevel = 3, LevelLimit = 9, MetaOpeningCount = 2 },
        });
        // Level 2 is below the required 3, so even the second visit to the world, which satisfies
        // MetaOpeningCount, starts nothing.
        User.MaxCompletedMatch3Level = 2;
        ShowWorld();
        ShowWorld();
        Assert.Null(Find("sale"));
        // Level 10 exceeds the limit of 9.
        User.MaxCompletedMatch3Level = 10;
        ShowWorld();
        Assert.Null(Find("sale"));
        User.MaxCompletedMatch3Level = 3;
        ShowWorld();
        Assert.InRange(Find("sale")!.GetRemainingTime(), 47 * Hour, 48 * Hour);

        var record = Find("sale")!.Data;
        // The run lasts 48 hours, so moving its start back by as much makes it end within the next
        // steps.
        record.startTimestamp -= 48 * Hour;
        _game.Step(2);
        Assert.Null(Find("sale"));
        // The delay counts from the start of a run, not from its end: 72 hours after the start
        // leave a break of 24 hours after a run of 48.
        Assert.Equal(record.startTimestamp + 72 * Hour, record.cooldownTimestamp);
        ShowWorld();
        Assert.Null(Find("sale"));

        // A timestamp of 1 is long past, so the break is over. The next run reuses the same record
        // with a new start.
        record.cooldownTimestamp = 1;
        ShowWorld();
        Assert.Same(record, Find("sale")!.Data);
        Assert.InRange(Find("sale")!.GetRemainingTime(), 47 * Hour, 48 * Hour);
    }

    [Fact]
    public void An_event_that_has_ended_for_good_never_returns()
    {
        Add(new BankEventModel { Id = "once", Type = LocalEventType.BankOffer, IsRepeatable = false, Conditions = new EventConditions() });
        Add(new BankEventModel
        {
            Id = "after", Type = LocalEventType.BankOffer,
            Conditions = new EventConditions { CompletedEvent = new CompletedEvent { stageId = "once", timeOffsetHour = 1 } },
        });
        ShowWorld();
        // "after" depends on the completion of "once", which is still running.
        Assert.Null(Find("after"));
        // The offer is bought.
        Find("once")!.Data.Process("");
        ShowWorld();
        Assert.Equal((null, null), (Find("once"), Find("after")));
        // A finished event that does not repeat leaves the active records and is kept in
        // Completed, whose timestamp the other event's condition is measured from.
        Assert.DoesNotContain(User.newEvents.Active, static record => record.GetProto()!.Id == "once");
        // One hour back satisfies timeOffsetHour = 1, so "after" may start while "once" stays
        // away.
        User.newEvents.Completed[0].Timestamp -= Hour;
        ShowWorld();
        Assert.Equal((null, true), (Find("once"), Find("after") != null));
    }

    [Fact]
    public void Events_share_a_place_on_the_HUD()
    {
        // Three events compete for one placement with the priorities 3, 5 and 4. "large" pauses
        // "small", whereas "waiting" has BlockToActivate and does not even start while 5 is ahead
        // of its 4.
        Add(new BankEventModel { Id = "small", Type = LocalEventType.BankOffer, IconGroupPriority = Place(3, IconPriorityType.HideAndPause) });
        Add(new BankEventModel { Id = "large", Type = LocalEventType.BankOffer, IconGroupPriority = Place(5, IconPriorityType.HideAndPause) });
        Add(new BankEventModel { Id = "waiting", Type = LocalEventType.BankOffer, IconGroupPriority = Place(4, IconPriorityType.BlockToActivate) });
        ShowWorld();
        _game.Step(2);
        Assert.Equal((true, false, null), (Find("small")!.OnPause(), Find("large")!.OnPause(), Find("waiting")));
        // A search by type finds the event that is running, not the paused one added before it.
        Assert.Same(Find("large"), Events.GetEventController<BankEventController>());

        RunningGame.System.SystemModel.DailyLevelsModel = new DailyLevelsModel { available = true, levelsPrefix = "_daily" };
        User.gameData!.SetData("_daily", 5, 0, 0);
        Show(Scene.Match3);
        // During a daily level "large" is paused too, yet a request with priority 4 for its place
        // is still refused.
        Assert.True(Find("large")!.OnPause());
        Assert.False(LocalEventsController.CheckPriority(Place(4, IconPriorityType.None), "other"));
        ShowWorld();
        _game.Step(2);
        Assert.Equal((true, false), (Find("small")!.OnPause(), Find("large")!.OnPause()));

        // Once "large" is bought, nothing with a higher priority holds the place and "small"
        // resumes.
        Find("large")!.Data.Process("");
        _game.Step(2);
        Assert.False(Find("small")!.OnPause());
    }

    [Fact]
    public void A_run_continues_after_a_restart_even_if_it_was_paused()
    {
        var configured = new BankEventModel
        {
            Id = "sale", Type = LocalEventType.BankOffer, DurationInHours = 48, IconGroupPriority = Place(1, IconPriorityType.HideAndPause),
        };
        Restart(configured);
        var record = Find("sale")!.Data;
        // The start is moved by an hour so that a continued run can be told from a new one, which
        // would start at the current time.
        long start = record.startTimestamp -= Hour;
        // The pause is set by hand and must not outlive the restart, as nothing else claims the
        // place then.
        record.SetPause(true);
        Restart(configured);
        Assert.Equal((start, false), (Find("sale")!.Data.startTimestamp, Find("sale")!.OnPause()));
        // A second record would mean that the restart had begun another run beside the saved one.
        Assert.Single(User.newEvents.Active);
    }

    [Fact]
    public void An_unsupported_type_is_logged_once_and_does_not_block_others()
    {
        // The unsupported event comes first in the list, so a failure on it would keep "sale" from
        // starting.
        Add(new ProductSaleModel { Id = "unknown", Type = LocalEventType.None });
        Add(new BankEventModel { Id = "sale", Type = LocalEventType.BankOffer });
        ShowWorld();
        ShowWorld();
        Assert.NotNull(Find("sale"));
        Assert.Single(_game.LogText.Split('\n'), static line => line.Contains("events of the type None"));
    }

    /// <summary>
    /// Runs of 48 hours begin every 72 hours from the origin, and a player may join while at least
    /// 12 hours are left. At 35 hours 13 are left, at 37 only 11; 71 falls into the break, and 73
    /// belongs to the second run, which began at 72. At -1 the origin is still an hour ahead.
    /// </summary>
    [Theory]
    [InlineData(-1, false, 0)]
    [InlineData(1, true, 0)]
    [InlineData(35, true, 0)]
    [InlineData(37, false, 0)] // fewer than twelve hours left
    [InlineData(71, false, 0)]
    [InlineData(73, true, 72)]
    public void Runs_by_the_servers_time_begin_at_the_same_hour_for_all_players(int hours, bool isStarted, int start)
    {
        // RunningGame.System is static, so the game from the constructor has to go before the
        // served one starts. The field then points to the served game for the helpers to step.
        _game.Dispose();
        using var served = new ServedGame();
        _game = served.Game;
        served.Wait(Sync());
        _game.Step();
        long origin = served.Now.ToUnixTimeMilliseconds() - hours * Hour;
        Add(new BankEventModel
        {
            Id = "sale", Type = LocalEventType.BankOffer, DurationInHours = 48, RepeatDelayInHours = 72, MinDurationInHours = 12,
            Conditions = new EventConditions { StartServerTimestamp = origin },
        });
        ShowWorld();
        // The start must be the scheduled hour, not the moment at which the player came to the
        // world.
        Assert.Equal(isStarted ? origin + start * Hour : null, Find("sale")?.Data.startTimestamp);
    }

    static async Task<bool> Sync()
    {
        await RunningGame.System.ServerController.TimeSyncController.Sync();
        return true;
    }

    static BankEventController? Find(string id) => Events.GetEventControllerById<BankEventController>(id);
    static IconGroupPriority Place(int priority, IconPriorityType type) =>
        new() { placement = IconPlacement.FirstPlaceInSalesPanel, priority = priority, priorityType = type };
    static void Add(BaseLocalEventModel model) => RunningGame.System.SystemModel.EventsModel.Events.Add(model);

    void ShowWorld() => Show(Scene.World);

    void Show(Scene scene)
    {
        // The restart of the scene makes a repeated visit count, even if the same scene is already
        // shown.
        var showing = RunningGame.System.ViewManager.Show(scene, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
    }

    void Restart(BaseLocalEventModel model)
    {
        _game.Dispose();
        _game = StartGame(model);
    }

    RunningGame StartGame(params List<BaseLocalEventModel> events)
    {
        // The events are written into the configuration before the start, so a saved run finds its
        // model when the game loads. Without arguments the list is empty and tests add their
        // events later.
        var game = new RunningGame(_folder);
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(
            new SystemModel { Match3Levels = new Match3Levels { Quantity = 50 }, EventsModel = new LocalEventsModel { Events = events } });
        return game.Start();
    }
}
