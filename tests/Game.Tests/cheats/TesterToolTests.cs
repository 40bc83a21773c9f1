/*
 * Runs the testers' tools in a real game: the connection mark, typed commands, pictures of levels,
 * the inspector for controls and the debug switch. AddTools must be applied before a game starts,
 * since it sets the version and supplies the tools' canvas. Do sends one command line and steps
 * the game until the command has ended. Tests that need a saved state start several games one
 * after another on the same temporary folder, so what the first one saved is what the next one
 * loads.
 */
using analytics;
using cheats;
using core;
using engine.input;
using engine.tasks;
using engine.text;
using model.config;
using model.user;
using tests.level;
using tests.server;
using views;

namespace tests.cheats;

/// <summary>Testers' tools that need more than a started game: servers, a level or a play-test build.</summary>
public sealed class TesterToolTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    static ViewManager Views => RunningGame.System.ViewManager;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_play_test_shows_whether_its_events_arrive()
    {
        // Version 1.1.0 makes this a play-test. With 1.0.0, the test of releases below finds
        // neither the version text nor a mark.
        using var served = new ServedGame(prepare: static game => AddTools(game, "1.1.0"));
        var game = served.Game;
        game.StepUntil(() => game.Find("connection") != null);
        Assert.NotNull(game.Find("playTestVersionTextField"));
        Assert.Null(game.Find("noConnection"));
        ServedGame.Disconnect();
        game.StepUntil(() => game.Find("noConnection") != null);
        // The two marks replace each other, so the absence of the old one is checked as well as
        // the presence of the new one.
        Assert.Null(game.Find("connection"));
        served.Connect();
        game.StepUntil(() => game.Find("connection") != null);
    }

    [Theory]
    [InlineData("other", 4, true)]
    [InlineData("other", 6, false)]
    [InlineData("another", 0, false)]
    public void Only_a_recent_event_of_the_same_player_counts_as_a_connection(string sender, int minutesAgo, bool isConnected)
    {
        using var served = new ServedGame();
        using var server = new StatisticServer(new SocketsHttpHandler());
        using var check = new LastOnlineCheck();
        // The event is dated back by the given minutes. Four minutes still count and six do not,
        // so the limit lies between them. The row with "another" is brand new and fails only
        // because of its sender.
        var sent = new StatisticEventInstall { user_id = sender, pst_time = DateTimeOffset.UtcNow.AddMinutes(-minutesAgo).ToUnixTimeSeconds() };
        Assert.True(served.Wait(server.Send(sent.EventType, sent.GetPostData(), CancellationToken.None)));
        Assert.Equal(isConnected, served.Wait(check.Ask("other")));
    }

    [Theory]
    [InlineData("-cheats", true)]
    [InlineData("", false)]
    public void A_release_has_no_mark_and_only_shows_the_tools_on_request(string argument, bool hasTools)
    {
        using var game = AddTools(new RunningGame(null, argument), "1.0.0").Start();
        game.Step(2);
        Assert.Equal(hasTools, game.Find("CheatCanvas") != null);
        // The second name is only looked up if the first is missing, so a null result means that
        // neither exists.
        Assert.Null(game.Find("playTestVersionTextField") ?? game.Find("noConnection"));
    }

    [Theory]
    [InlineData("7")]
    [InlineData("honey")]
    public void A_play_test_starts_with_the_level_that_was_last_opened_and_does_not_count_for_the_player(string level)
    {
        // Gives the saved player a known id that can be searched for in the recorded events
        // afterwards.
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData { statisticData = { userId = "saved-player" } }));
        using (var game = Start())
        {
            // A command answers null when it has worked. Level 8 is not added to the content by
            // Start, so opening it gives a text and must not replace the level opened before.
            Assert.Null(Do(game, $"open '{level}'"));
            Assert.NotNull(Do(game, "open 8"));
        }
        using (Start()) Assert.Equal($"{level}.json", RunningGame.System.User.LevelData!.levelName);
        // Opened only after both games are disposed. The "enter" event proves that something was
        // recorded at all; otherwise the missing player id would mean nothing.
        using var queue = new SqLiteController(Path.Combine(_folder, "database.bytes"));
        var events = queue.GetFromDatabase(1000);
        Assert.Contains(events, static one => one.EventType == "enter");
        Assert.DoesNotContain(events, static one => one.EventPostData.Contains("saved-player"));

        RunningGame Start()
        {
            var game = AddTools(new RunningGame(_folder), "1.1.0");
            game.Content["", $"Levels/{level}.json"] = PlayedLevel.Compile(PlayedLevel.Easy);
            return game.Start();
        }
    }

    [Fact]
    public void After_newplayer_the_game_starts_with_another_player_without_accounts()
    {
        string? device, player;
        using (var game = new RunningGame(_folder).Start())
        {
            var user = RunningGame.System.User;
            // Without an account here, the later check that the new player is not synced could not
            // fail.
            user.userProfile.ServicesData.AddServiceData(ServiceType.Facebook, "account");
            (device, player) = (user.userProfile.deviceId, user.statisticData.userId);
            user.stars.Add(5, RewardSource.NONE);
            // The command ends by quitting the game, so the test waits for that and not for the
            // command's task.
            CheatCommands.Run("newplayer").Forget();
            game.StepUntil(() => game.Engine.Application.HasQuit);
        }
        using (new RunningGame(_folder).Start())
        {
            var user = RunningGame.System.User;
            Assert.Equal((0, false), (user.stars.GetValue(), user.userProfile.ServicesData.IsSynced()));
            // Both ids must have changed; a single one that is kept already fails the test.
            Assert.False(user.userProfile.deviceId == device || user.statisticData.userId == player);
        }
    }

    [Fact]
    public void Pictures_of_levels_show_neither_panels_nor_hints_and_can_be_stopped()
    {
        // There are three levels but only two pictures are awaited, so one is left over to show
        // that stopping works.
        foreach (int number in new[] { 1, 2, 3 })
            File.WriteAllText(Path.Combine(_folder, $"{number}.json"), PlayedLevel.Compile(PlayedLevel.Easy));
        using var level = new PlayedLevel();
        var pictures = new List<string>();
        // The check runs at the moment a picture is saved, which is when panels and hints have to
        // be hidden.
        level.Engine.Application.SavePicture = file =>
        {
            Assert.Equal((false, true), (Views.IsShowing(UiPanel.Match3GoalsPanel), TestSwitches.Current.DisableHints));
            pictures.Add(Path.GetFileName(file));
        };
        var taking = CheatCommands.Run($"screenshots {_folder}");
        level.StepUntil(() => pictures.Count == 2);
        // The same command without a folder stops the pictures that are being taken, which lets
        // the first command's task end.
        CheatCommands.Run("screenshots").Forget();
        level.StepUntil(() => taking.IsCompleted);
        Assert.Equal(["1.png", "2.png"], pictures);
        Assert.Equal((true, false), (Views.IsShowing(UiPanel.Match3GoalsPanel), TestSwitches.Current.DisableHints));
    }

    [Fact]
    public void Saved_players_are_filtered_by_name()
    {
        using var served = new ServedGame(prepare: static game => AddTools(game, "1.0.0").Engine.Application.Arguments = ["-cheats"]);
        // The filter respects case: "rich" lists "rich Anna" but not "Rich Bert".
        foreach (string line in new[] { "savestate rich Anna", "savestate Rich Bert", "states rich" }) Assert.Null(Do(served.Game, line));
        Assert.Equal((true, false), (served.Game.HasLogged("  rich Anna"), served.Game.HasLogged("  Rich Bert")));
    }

    [Fact]
    public void Alt_and_a_right_click_name_a_control_and_its_owner_for_five_seconds()
    {
        using var game = AddTools(new RunningGame(null, "-cheats"), "1.0.0").Start();
        game.Step(2);
        var place = game.Find("CheatCanvas")!.Find("button")!;
        // Input events carry screen coordinates, so the button's centre is converted from its own
        // space to the world and then to the screen.
        var pointer = game.Engine.Renderer.MainCamera!.WorldToScreen(place.ToWorld(place.Rect.Center));
        Assert.Null(Click());
        game.Engine.Input.Report(new InputEvent(InputKind.KeyDown, Key: Key.Alt));
        Assert.Equal("slcName: button\nReferences:\nname: CheatCanvas, class: CheatCanvasController, fieldName: _button", Click());
        // Click reads this variable when it is called, so the next click lands in the corner. Alt
        // is still held, as no key release was reported.
        pointer = default;
        Assert.Equal("No elements under pointer", Click());
        // Five seconds at 60 steps each are 300 steps; one more passes the end.
        game.Step(60 * 5 + 1);
        Assert.Null(game.Find("textToShow"));

        // Reports press and release before a single step, then returns the label's text, or null
        // if no label is shown.
        string? Click()
        {
            foreach (var kind in new[] { InputKind.Down, InputKind.Up }) game.Engine.Input.Report(new InputEvent(kind, pointer, Button: 1));
            game.Step();
            return game.Find("textToShow")?.Require<Label>().Text;
        }
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_charged_crystal_ball_is_not_golden_in_debug_mode(bool isDebugged, bool isGolden)
    {
        using var level = new PlayedLevel();
        var (model, data) = (RunningGame.System.SystemModel.MetaMechanicModel, RunningGame.System.User.metaMechanicData);
        (model.IsActive, model.CompletedLevelsToUse, data.isStarted, data.completedLevels) = (true, 3, true, 3);
        // The switch and the charged state, three of three levels, are set before the restart,
        // because the controller examined below is the one that the restarted level uses.
        TestSwitches.Current.DebugMode = isDebugged;
        var restart = PlayedLevel.Screen!.Restart();
        level.StepUntil(() => restart.IsCompleted && level.IsPlaying);
        Assert.Equal(isGolden, PlayedLevel.Screen.LogicController.GoldenMultiActive);
    }

    static RunningGame AddTools(RunningGame game, string version)
    {
        VersionOrigin.SetStringVersion(game.Engine.Application.Version = version);
        game.Content["cheat", "CheatCanvas"] = AuthoredViews.Find("CheatCanvas");
        return game;
    }

    /// <summary>
    /// Returns the command's answer. Reading the result does not block, because the game has been
    /// stepped until the task was complete.
    /// </summary>
    static string? Do(RunningGame game, string line)
    {
        var done = CheatCommands.Run(line);
        game.StepUntil(() => done.IsCompleted);
        return done.Result;
    }
}
