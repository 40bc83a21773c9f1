/*
 * Checks how a player's id picks variants of configuration records and how those variants are
 * merged into the models. The first two tests ask ABTestController directly. The other two put
 * encoded records and JSON patches into the content of a RunningGame, then call Start, which
 * stores the fixed player id before the game loads its state. Records that loading should see must
 * therefore be added before Start.
 */
using core;
using model.config;
using model.content;
using model.events.local;
using model.events.server;

namespace tests.core;

/// <summary>Variants of the configuration.</summary>
public sealed class ConfigurationTests : IDisposable
{
    /// <summary>Slot 3 holds 4, the last one 255.</summary>
    const string Player = "00000004-0000-0000-0000-0000000000ff";

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees the content or
    /// log of another.
    /// </summary>
    readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(3, 2, "_a")]
    [InlineData(3, 3, "")]
    [InlineData(3, 0, "")]
    [InlineData(15, 1, "_a")]
    [InlineData(16, 1, "")]
    public void The_players_id_determines_the_variant(int slot, int branches, string postfix)
    {
        // The expected postfixes fit the remainder of the slot's value divided by the number of
        // branches plus one, where 0 means no variant. Value 4 with two branches gives 4 % 3 = 1,
        // hence "_a"; with three it gives 4 % 4 = 0, hence the plain record. Slot 16 lies beyond
        // the 16 bytes of the id and yields no variant.
        string[] names = ["_a", "_b", "_c"];
        var test = new ABTestGroupModel { slot = slot, configs = [CONFIG.bank], branches = [.. names[..branches]] };
        Assert.Equal(postfix, new ABTestController(Player, new ABTestModel { activeTests = [test] }).GetConfigPostfix(CONFIG.bank));
    }

    [Fact]
    public void A_configuration_belongs_to_one_test()
    {
        // Slot 0 of the id holds 0, so the first test gives this player no variant and leaves bank
        // to the second. Levels is claimed by two tests at slot 15: the earlier one keeps it and
        // the later one is only logged.
        var tests = new ABTestModel
        {
            activeTests =
            [
                new() { slot = 0, configs = [CONFIG.bank], branches = ["_first"] },
                new() { slot = 15, configs = [CONFIG.bank, CONFIG.levels], branches = ["_second"] },
                new() { slot = 15, configs = [CONFIG.levels], branches = ["_third"] },
            ],
        };
        var player = new ABTestController(Player, tests);
        Assert.Equal((255, "_second", "_second"), (player.GetUserGroup(), player.GetConfigPostfix(CONFIG.bank), player.GetConfigPostfix(CONFIG.levels)));
        Assert.Contains("duplicate config in another slot! Config: levels", _game.LogText);
    }

    [Fact]
    public void A_variant_that_is_missing_falls_back_to_the_plain_record_but_never_to_another_one()
    {
        // Slot 15 holds 255, and 255 % 2 = 1 selects "_x_1".
        AddRecord("ab_test_bin", new ABTestModel
        {
            activeTests =
            [
                new() { slot = 15, configs = [CONFIG.bank, CONFIG.balance, CONFIG.level_difficult, CONFIG.daily_quests, CONFIG.Race], branches = ["_x_1"] },
            ],
        });
        AddRecord("bank_bin", new BankModel());
        // This record is found although the postfix is "_x_1", so a lookup may drop the last part
        // of a postfix.
        AddRecord("bank_x_bin", new BankModel { V2 = true });
        AddRecord("balance_bin", new BalanceModel { SimpleLevelReward = 7 });
        // A shortened form of level_difficult, which has no record here. Shortening must stop
        // before the configuration's own name, so available has to stay false.
        AddRecord("level_bin", new LevelDifficultModel { available = true });
        AddRecord("daily_quests_bin", new DailyQuestsModel { stagesCount = 3, baseQuestsTarget = [1], questsByThemes = [new() { name = "spring" }] });
        // The patch is laid over the plain record: its two targets replace the single one, the
        // themes it doesn't mention stay, and its stagesCount of 9 leaves the 3 unchanged.
        _game.Content["configs", "daily_quests_x_1"] = """{ "stagesCount": 9, "baseQuestsTarget": [5, 6] }""";
        Start();

        var configuration = RunningGame.System.SystemModel;
        Assert.Equal((true, 7, false), (configuration.BankModel.V2, configuration.Balance.SimpleLevelReward, configuration.LevelDifficultModel.available));
        var quests = configuration.DailyQuestsModel;
        Assert.Equal((3, 2, "spring"), (quests.stagesCount, quests.baseQuestsTarget.Count, quests.questsByThemes.Single().name));

        _game.Content["configs", "server_events_7_x_1"] = """{ "baseQuestsTarget": [8] }""";
        var patches = new ConfigurationPatches(RunningGame.System.ResourceManager, RunningGame.System.FileNameFinderController);
        // Only the first call finds both a file for its id and a type listed in the player's test.
        // Id 8 has no file, and TreasureHunt is not among the configurations of the test.
        Assert.Equal([true, false, false], [Patch("7", "Race"), Patch("8", "Race"), Patch("7", "TreasureHunt")]);
        // The list is replaced and not extended, so the earlier targets 5 and 6 are gone.
        Assert.Equal((3, 8), (quests.stagesCount, quests.baseQuestsTarget.Single()));

        bool Patch(string id, string type) => patches.PatchEvent(quests, id, type, "server_events_");
    }

    [Fact]
    public void Events_begin_in_the_players_variant_and_return_to_it_after_a_run()
    {
        AddRecord("ab_test_bin", new ABTestModel { activeTests = [new() { slot = 15, configs = [CONFIG.Quit, CONFIG.Race], branches = ["_x"] }] });
        // The last two events share an id but differ in type. The repeated id is logged, yet both
        // stay in the list.
        AddRecord("local_events_bin", new LocalEventsModel
        {
            Events =
            [
                new QuitEventModel { Id = "quit", Type = LocalEventType.Quit, DurationInHours = 1, RepeatDelayInHours = 2 },
                new ProductSaleModel { Id = "sale", Type = LocalEventType.OneProduct, MainWindows = [Window.OneProduct_V1] },
                new ProductSaleModel { Id = "sale", Type = LocalEventType.ClanOffer },
            ],
        });
        AddRecord(
            "server_events_bin", new ServerEventsModel { Events = [new RaceEventModel { Id = "race", Type = ServerEventType.Race, ServerName = "plain" }] });
        // Patches of single events are named by a prefix, the event's id and the postfix; local
        // events use "events_" and server events "server_events_".
        _game.Content["configs", "server_events_race_x"] = """{ "ServerName": "fast" }""";
        _game.Content["configs", "events_quit_x"] = """{ "DurationInHours": 5 }""";
        Start();

        var events = RunningGame.System.SystemModel.EventsModel.Events;
        Assert.Equal([(5, 2), (-1, -1), (-1, -1)], events.Select(found => (found.DurationInHours, found.RepeatDelayInHours)));
        Assert.Equal("fast", RunningGame.System.SystemModel.ServerEventsModel.Events.Single().ServerName);
        Assert.Contains("Local events model already contains Id = sale", _game.LogText);

        // Imitates the changes a run leaves behind, in all three events, so that the next
        // assertions show which of them are reset.
        foreach (var found in events) (found.MainWindow, found.DurationInHours) = (Window.OneProduct_V1, 7);
        // Resets by type and not by id: the ClanOffer event, also called "sale", keeps its changed
        // values. The list fetched earlier shows the result, so the reset must reach the events it
        // holds.
        RunningGame.System.UpdateLocalEventsModel(LocalEventType.OneProduct);
        Assert.Equal(
            [(Window.OneProduct_V1, 7), (Window.Empty, -1), (Window.OneProduct_V1, 7)], events.Select(found => (found.MainWindow, found.DurationInHours)));
        // A reset must not append the configured windows to those already there.
        Assert.Single(((ProductSaleModel)events[1]).MainWindows);
        RunningGame.System.UpdateLocalEventsModel(LocalEventType.Quit);
        // The duration returns to the 5 of the variant, not to the 1 of the plain record.
        Assert.Equal(5, events[0].DurationInHours);
    }

    void Start()
    {
        // Must be written before the game starts, because the id in the loaded state decides the
        // variants. In this raw string only doubled braces insert a value; single ones are JSON.
        File.WriteAllText(Path.Combine(_game.Engine.Application.DataFolder, "qm_state.json"), $$"""{ "statisticData": { "userId": "{{Player}}" } }""");
        _game.Start();
    }

    void AddRecord<T>(string name, T record) => _game.Content["configs", name] = RecordCodec.Write(record);
}
