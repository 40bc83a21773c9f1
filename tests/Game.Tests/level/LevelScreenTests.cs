/*
 * Runs whole attempts at a level, from start or restart through wins, losses, purchases and
 * tutorials, and checks what the user's data, the saved state and the windows hold afterwards.
 * PlayedLevel supplies the engine and a board described in text; Play lets the level be played
 * automatically, while StepUntil advances frames until a condition holds. Restarts are mostly
 * started without awaiting them, so tests first wait until the old attempt is no longer playing
 * and then until the new one is. Begin wraps that order for the booster tests.
 */
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using level;
using level.panels;
using match3.control;
using match3.model;
using match3.rules.search;
using model.config;
using model.content;
using model.events.local;
using model.user;
using Newtonsoft.Json.Linq;
using rewards;
using samples;
using tutorial;
using static match3.model.LevelData;
using BoosterType = model.content.boosters.TYPE;

namespace tests.level;

/// <summary>Levels from the loading screen to the last window.</summary>
public sealed class LevelScreenTests
{
    static UserData User => RunningGame.System.User;
    static int Money => User.money.GetValue(MoneyData.Types.Hard);
    static bool IsShowing(Window window) => RunningGame.System.ViewManager.IsShowing(window);

    [Fact]
    public void A_won_level_gives_its_reward_coins_for_remaining_moves_and_a_star()
    {
        using var level = new PlayedLevel();
        level.Play();
        // The splash window is accepted as well, in case the status has already moved on between
        // two looks at it.
        level.StepUntil(static () => PlayedLevel.Screen!.LogicController.Status == GameStatus.MT || IsShowing(Window.Match3WinSplashWindow));
        // Has to be read before the wait below, since the remaining moves are turned into coins
        // during the celebration.
        int moves = PlayedLevel.Screen!.LogicController.LogicCore.MovesCount;
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        Assert.Equal(1, User.MaxCompletedMatch3Level);
        // The player starts with 300 coins, gets 10 for the win and one for each remaining move,
        // with room for up to 30 more. With 12 moves left, 322 to 352 pass.
        Assert.InRange(Money, 300 + 10 + moves, 300 + 10 + moves + 30);
    }

    [Fact]
    public void A_feature_that_fails_to_pay_does_not_affect_other_rewards()
    {
        using var level = new PlayedLevel();
        // Joined before play begins, so that the event is asked for rewards when the level is won.
        new BrokenEvent().Join(RunningGame.System);
        level.Play();
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        Assert.Equal((1, 1), (User.MaxCompletedMatch3Level, User.stars.GetValue()));
        // The remaining moves are not read here, so the range is wider than an exact sum: at least
        // the 300 at the start plus 10 for the win.
        Assert.InRange(Money, 310, 360);
    }

    sealed class BrokenEvent : SampleEvent, IPayForWin
    {
        /// <summary>
        /// Throws as soon as it is called, not on enumeration, because the method is no iterator.
        /// </summary>
        public IEnumerable<IReward> GetRewardsForWin(LevelData level) => throw new NotImplementedException();
    }

    [Fact]
    public void A_purchase_that_arrives_after_the_win_does_not_keep_the_player_in_the_level()
    {
        using var level = new PlayedLevel();
        level.Play();
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        level.Step(120);
        // The reward window takes the place of the level's last window, as withHideWindow asks.
        // That window has to come back after the reward is collected, or the player would have no
        // way on.
        RunningGame.System.GameController.RewardController.ApplyReward(
            new RewardWindowParameter { RewardModel = RewardModel.OfCoins(50), RewardSource = RewardSource.BANK_REWARD }, needWindow: true,
            new RewardStatisticData("test", "1"), withHideWindow: Window.CompletedLevelMagicTime);
        level.Collect();
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
    }

    [Fact]
    public void In_a_level_the_player_sees_all_their_coins()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Leave();
        // The coins arrive between two levels, so the next start has to bring the displayed amount
        // up to date: 300 + 50 in both the real and the shown value.
        RunningGame.System.GameController.RewardController.ApplyReward(RewardModel.OfCoins(50), RewardSource.DAILY, new RewardStatisticData("test", "1"));
        RunningGame.System.GameController.StartPlayController.TryStartMatch3().Forget();
        level.StepUntil(() => level.IsPlaying);
        Assert.Equal((350, 350), (Money, User.money.GetViewValue(MoneyData.Types.Hard)));
    }

    [Fact]
    public void Reports_of_the_board_are_sent_once_in_every_attempt()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        // Two restarts make three attempts on one screen. A report handler left over from an
        // earlier attempt would write its line again, and the log would hold more than one.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            var restart = PlayedLevel.Screen!.Restart();
            // Both conditions are needed: IsPlaying may still be true for the old attempt until
            // the restart has completed.
            level.StepUntil(() => restart.IsCompleted && level.IsPlaying);
        }
        PlayedLevel.Screen!.LogicController.LogicCore.SetRuntimeAdjustment(RuntimeModel.Adjustment.HARD1, "test");
        level.Step(2);
        Assert.Single(level.Log.Split('\n'), static line => line.Contains("runtime activate"));
    }

    [Fact]
    public void Changes_that_features_make_when_a_level_begins_are_saved()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        var views = RunningGame.System.ViewManager;
        // Stands in for a feature that reacts to the start of a level. It is attached before the
        // scene is shown again, and 7 merely marks the change so that it can be recognised in the
        // saved state.
        views.SceneShown += static _ => User.quests.lastShowTutorialReminderLevel = 7;
        views.Show(Scene.Match3, needToRestartScene: true).Forget();
        // Reads the saved copy and not the live user, whose value changes as soon as the handler
        // runs, whether or not anything is saved. Before the first save there is no copy, and the
        // condition is simply false.
        level.StepUntil(static () =>
            RunningGame.System.UserController.GetLastSavedState() is { } saved && RecordJson.Read<UserData>(saved).quests.lastShowTutorialReminderLevel == 7);
    }

    [Fact]
    public void Closing_the_game_while_a_win_is_celebrated_counts_the_win_once()
    {
        using var level = new PlayedLevel();
        level.Play();
        level.StepUntil(static () => IsShowing(Window.Match3WinSplashWindow));
        // Quitting takes several frames, so the engine has to be stepped until the task is done.
        // Only then is the file read.
        var quitting = level.Engine.Application.Quit();
        level.StepUntil(() => quitting.IsCompleted);
        // Reads the file as plain JSON, so the check covers the names and values on disk without
        // passing through the game's own loading.
        var saved = JObject.Parse(File.ReadAllText(Path.Combine(level.Engine.Application.DataFolder, "qm_state.json")));
        Assert.Equal((1, 1), ((int)saved["MaxCompletedMatch3Level"]!, (int)saved["stars"]!["value"]!));
        Assert.True((int)saved["money"]!["hard"]!["Value"]! >= 310);
        Assert.Equal(0, User.additionalLives.GetLifeData(LifeDataType.Default).OpenedLevelTime);

        // The frames that follow the quit let the celebration run to its end, which must not count
        // the same win again: the level stays at 1, not 2.
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        Assert.Equal(1, User.MaxCompletedMatch3Level);
    }

    [Fact]
    public void A_win_that_was_counted_before_its_banner_is_not_kept_for_the_next_start()
    {
        using var level = new PlayedLevel();
        level.Play();
        // The win is noted here before the splash window appears, which leaves time to count it
        // early.
        level.StepUntil(static () => User.celebratedWin != null);
        // Closing the game does this, and some frames still follow.
        RunningGame.System.ViewManager.GetSceneController<GameFieldComponentController>()!.CountWin();
        level.StepUntil(static () => IsShowing(Window.Match3WinSplashWindow));
        // An early count has to clear celebratedWin too. If it stayed set, the next start would
        // take the win for one not yet counted.
        Assert.Equal((1, null), (User.MaxCompletedMatch3Level, User.celebratedWin));
    }

    [Fact]
    public void Killing_the_game_while_a_win_is_celebrated_does_not_lose_the_win()
    {
        using var level = new PlayedLevel();
        // A running start booster event holds a series of wins, which a killed game could break.
        // It is added to the configuration first, because ForceStart looks it up by its id.
        RunningGame.System.SystemModel.EventsModel.Events.Add(
            new StartBoostersEventModel { Id = "row", Type = LocalEventType.StartBoosters, DurationInHours = 24, Conditions = new EventConditions() });
        var starting = RunningGame.System.GameController.LocalEventsController.ForceStart("row");
        level.StepUntil(() => starting.IsCompleted);
        // Marks the level as begun in the event's data; a win has to take the mark back before the
        // state is saved.
        User.newEvents.Active.OfType<StartBoostersEventData>().Single().levelIsOpened = true;
        level.Play();
        level.StepUntil(static () => GetSaved()?.celebratedWin != null);
        // Shows that the win reaches the saved state before the player sees the banner, so even an
        // early kill finds it there.
        Assert.False(IsShowing(Window.Match3WinSplashWindow));
        // Keeps this state for the restart below, while the running game goes on and saves newer
        // ones.
        var killed = GetSaved()!;
        // The win is noted but not yet counted, and the opened level is already closed. Otherwise
        // the next start could take it for an abandoned attempt.
        Assert.Equal((0, 0), (killed.MaxCompletedMatch3Level, killed.additionalLives.GetLifeData(LifeDataType.Default).OpenedLevelTime));
        // The player also keeps their series of wins.
        Assert.False(killed.newEvents.Active.OfType<StartBoostersEventData>().Single().levelIsOpened);
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        // The game that was not killed counts the win in the usual way and clears the note.
        Assert.Null(User.celebratedWin);

        // Starts again from the older copy, where level and stars are still 0. The 1 in both can
        // therefore only come from counting the noted win during the start, and clearing the note
        // keeps later starts from counting it again.
        var restart = RunningGame.System.Restart(killed);
        level.StepUntil(() => restart.IsCompleted);
        Assert.Equal((1, 1, null), (User.MaxCompletedMatch3Level, User.stars.GetValue(), User.celebratedWin));
        Assert.True(Money >= 310);

        // Null until something has been saved. Each call reads a fresh copy, so changes to the
        // live user do not reach it.
        static UserData? GetSaved() => RunningGame.System.UserController.GetLastSavedState() is { } saved ? RecordJson.Read<UserData>(saved) : null;
    }

    [Fact]
    public void Skipping_the_celebration_shows_the_panels_again()
    {
        using var level = new PlayedLevel();
        level.Play();
        level.StepUntil(static () => IsShowing(Window.Match3WinSplashWindow));
        level.Step(60);
        // The window's own node is tapped, which skips the rest of the celebration instead of
        // waiting for it.
        level.Tap(nameof(Window.Match3WinSplashWindow));
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        Assert.True(RunningGame.System.ViewManager.ShowPanels);
    }

    [Fact]
    public void The_swap_that_a_tutorial_shows_can_be_made_from_either_side()
    {
        using var level = new PlayedLevel(PlayedLevel.Easy + "\ntutorial\n  swap a1-a2 text tutor_swap\n");
        level.StepUntil(static () => PlayedLevel.Screen!.TutorialStep != null);
        var step = PlayedLevel.Screen!.TutorialStep!;
        // The step is passed with the swap in both directions. The third check keeps the starting
        // cell but aims one cell further, which must be refused.
        Assert.True(InputController.CheckTutorialStep(step, step.swipeFrom, step.swipeTo));
        Assert.True(InputController.CheckTutorialStep(step, step.swipeTo, step.swipeFrom));
        Assert.False(InputController.CheckTutorialStep(step, step.swipeTo, step.swipeTo + 1));
    }

    [Theory]
    [InlineData("look a1 text tutor_swap")]
    [InlineData("choose BOOSTER_3 text tutor_shaker")]
    public void A_tutorial_is_not_repeated_after_a_lost_level(string step)
    {
        using var level = new PlayedLevel($"{PlayedLevel.Endless}\ntutorial\n  {step}\n");
        level.StepUntil(static () => PlayedLevel.Screen!.TutorialStep != null);
        // Marks the tutorial as done by hand, so the test need not carry out its steps. The level
        // is then restarted as after a loss.
        RunningGame.System.User.completedTutorials.Add("level_tutor_1");
        PlayedLevel.Screen!.Restart().Forget();
        level.StepUntil(() => !level.IsPlaying);
        // Input has to be accepted as well: a tutorial step could still appear while the board
        // ignores input, and the check for null would come too early.
        level.StepUntil(() => level.IsPlaying && !PlayedLevel.Screen!.LogicController.IsInputIgnored());
        Assert.Null(PlayedLevel.Screen!.TutorialStep);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("  look a1 text tutor_swap\n", true)]
    [InlineData("  look a1 known LINEAR text tutor_swap\n", true)]
    public void A_tutorial_leaves_out_the_specials_that_the_player_has_already_made(string rest, bool hasStepsLeft)
    {
        // Cells are numbered row by row from 0, five to a row, so c4 is 17 and c5 is 22. Swapping
        // them brings the g of c4 down and turns the last row into g g g g v. Four in a row make
        // the LINEAR that the first step asks for, and it lies on c5, where the second step taps.
        using var level = new PlayedLevel($"""
            moves 20
            colors grv
            goals g 900
            board
              . . . . .
              . . . . .
              . . . . .
              r v g v r
              g g r g v
            tutorial
              swap c4-c5 new LINEAR text tutor_line_make
              tap c5 new LINEAR text tutor_line_use

            """ + rest);
        // Recognises the swap step by its target cell.
        level.StepUntil(static () => PlayedLevel.Screen!.TutorialStep is { swipeTo: 22 });
        PlayedLevel.Screen!.LogicController.TrySwap(17, 22);
        // A tutorial in progress continues with what it has had the player make.
        level.StepUntil(static () => PlayedLevel.Screen!.TutorialStep is { swipeFrom: 22 });

        // From here on LINEAR counts as already made. Both steps marked new LINEAR drop out, so
        // the tutorial is empty without a further line, while a look step remains, with or without
        // known LINEAR.
        PlayedLevel.Screen!.Restart().Forget();
        level.StepUntil(() => !level.IsPlaying);
        level.StepUntil(() => level.IsPlaying && !PlayedLevel.Screen!.LogicController.IsInputIgnored());
        // Without a current step the pattern is false, which covers the case where nothing is
        // left.
        Assert.Equal(hasStepsLeft, PlayedLevel.Screen!.TutorialStep is { soft: true });
        Assert.Equal(hasStepsLeft, PlayedLevel.Screen!.IsTutorialActive);
    }

    /// <summary>Number of frames for which the board is blocked after a turn, and whether a swipe during that time counts.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(40, false)]
    public void A_swipe_that_comes_a_moment_too_early_counts(int frames, bool isTaken)
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        var board = PlayedLevel.Screen!.LogicController;
        level.Step(60);
        // Any swap makes a match there.
        var move = PossibleMovesSearcher.Search(board.LogicCore, activateByTapOnly: false)[0];
        // The search returns cell numbers, but the mouse methods take a column and a row.
        var ((fromX, fromY), (toX, toY)) = (GameFieldGeometricUtil.IndexToIndexedXY(move.From), GameFieldGeometricUtil.IndexToIndexedXY(move.To));
        // At 60 frames a second, 6 frames block the board for 0.1 seconds and 40 for about 0.67.
        // The swipe is made right after this, while the block has only begun.
        board.LogicCore.IgnoreInputFor(frames / 60f, useActualTime: true);
        board.InputController.MouseDown(fromX, fromY, null);
        board.InputController.MouseMove(toX, toY, null);
        // Nothing has moved yet in either case, so a move that is counted later must come from the
        // remembered swipe.
        Assert.Equal(20, board.LogicCore.MovesCount);
        // Lasts longer than both blocks, so a refused swipe is due to its age and not to a board
        // that is still closed.
        level.Step(120);
        Assert.Equal(isTaken ? 19 : 20, board.LogicCore.MovesCount);
    }

    [Fact]
    public void Without_moves_the_player_buys_some_or_loses_a_life_and_tries_again()
    {
        using var level = new PlayedLevel(PlayedLevel.Hopeless);
        level.Play();
        // Costs 100 of the 300 coins and gives five moves.
        level.Tap(Window.PreloseWindow, "continueButton");
        Assert.Equal(200, Money);
        level.StepUntil(() => level.IsPlaying);
        Assert.Equal(5, PlayedLevel.Screen!.LogicController.LogicCore.MovesCount);

        // The five bought moves are used up as well before the window comes back, and this time
        // the player gives up.
        level.Tap(Window.PreloseWindow, "giveUpButton");
        List<int> described = [];
        RunningGame.System.ViewManager.PanelShown += panel =>
        {
            // Notes the attempt number at the moment the icon appears. If the number were raised
            // only afterwards, the list would contain a 1.
            if (panel == UiPanel.Match3AttemptIcon) described.Add(User.gameData!.LevelAttempts);
        };
        level.Tap(Window.LevelFailed, "playButton");
        level.StepUntil(() => level.IsPlaying);
        // The icon may be shown more than once, so only distinct values count.
        Assert.Equal([2], described.Distinct());
        // A new attempt begins with the level's own single move; none of the five bought ones are
        // carried over.
        Assert.Equal(1, PlayedLevel.Screen!.LogicController.LogicCore.MovesCount);
        Assert.Equal(4, User.additionalLives.GetLifeData(LifeDataType.Default).Value);
        // The second attempt keeps its count, while the number of purchases starts again from 0.
        Assert.Equal((2, 0), (User.gameData!.LevelAttempts, User.LevelData!.MovesPurchaseCount));
    }

    /// <summary>The boosters of each source, and the resulting specials on the board.</summary>
    [Theory]
    [InlineData(StartBoosterSourceType.WindowSelect, "1", "LINEAR")]
    [InlineData(StartBoosterSourceType.WindowSelect, "1 2 3", "BOMB LINEAR MULTI")]
    [InlineData(StartBoosterSourceType.SkillEvent, "3 3", "MULTI MULTI")]
    [InlineData(StartBoosterSourceType.ChestEvent, "2", "BOMB")]
    [InlineData(StartBoosterSourceType.ChestEvent, "1 2 3", "BOMB LINEAR MULTI")]
    public void Chosen_boosters_are_on_the_board_before_the_first_move(StartBoosterSourceType source, string boosters, string expected)
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        // Enum.Parse also accepts numbers, so "1 2 3" becomes three booster types. Repeats are
        // kept: "3 3" puts two specials on the board.
        User.LevelData!.ActivateStartBoosters(source, [.. boosters.Split(' ').Select(Enum.Parse<BoosterType>)]);
        Assert.Equal(expected, Begin(level, Restart));
        // The second restart must find no boosters left, or one choice would pay for several
        // attempts.
        Assert.Equal("", Begin(level, Restart));

        static void Restart() => PlayedLevel.Screen!.Restart().Forget();
    }

    [Fact]
    public void A_booster_is_spent_on_one_attempt()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        var bomb = User.start_boosters.Single(static booster => booster.type == BoosterType.BOOSTER_2);
        (bomb.value, bomb.IsSelected) = (2, true);
        Assert.Equal("BOMB", Begin(level, Start));
        Assert.Equal(1, bomb.value);
        // The second attempt gets no bomb although one is still in stock: the choice was used up
        // together with the first bomb, so the count stays at 1.
        Assert.Equal("", Begin(level, Start));
        Assert.Equal(1, bomb.value);

        static void Start() => RunningGame.System.GameController.StartLevelController.StartMatch3().Forget();
    }

    /// <returns>The specials on the board before the first move.</returns>
    static string Begin(PlayedLevel level, Action start)
    {
        start();
        // The start is not awaited, so the old attempt may still be playing for some frames.
        // Without this wait the specials of the old board would be read.
        level.StepUntil(() => !level.IsPlaying);
        level.StepUntil(() => level.IsPlaying && !PlayedLevel.Screen!.LogicController.IsInputIgnored());
        // Sorted by name, so the expected text does not depend on the cells in which the specials
        // land.
        return string.Join(
            ' ', PlayedLevel.Screen!.LogicController.LogicCore.Chips.Where(static chip => chip!.Activable).Select(static chip => $"{chip!.type}").Order());
    }

    [Fact]
    public void New_mechanics_of_a_level_stay_bright_with_a_card_next_to_them()
    {
        // Replace changes each matching row, so the boxes fill columns 1 and 2, counted from 0,
        // from top to bottom.
        using var level = new PlayedLevel(PlayedLevel.Endless.Replace("  . . . . .\n", "  . BOX2 BOX2 . .\n") + "tutorial\n  mechanic BOX\n");
        level.Step(60);
        var view = RunningGame.System.ViewManager.Canvas.GetBelow<TutorialViewController>()!;
        var holes = view.Node.AllBelow<SoftHole>().ConvertAll(static hole => GetArea(hole.Node));
        // Goes through the 25 cells both ways: the centre of a box has to lie in some hole, and
        // the centre of any other cell in none. Cells 1, 2, 6 and 7 are bright, for example, while
        // 0, 3 and 5 are dark.
        Assert.All(Enumerable.Range(0, 25), cell => Assert.Equal(cell % 5 is 1 or 2, holes.Exists(hole => hole.Contains(view.GetPlace(cell)))));
        // The rounded corners of single cells would leave a dark dot between four of them.
        Assert.Contains(holes, hole => hole.Contains(view.GetPlace(6)) && hole.Contains(view.GetPlace(7)));
        // Cells 6 and 7 are neighbours in a row, 6 and 11 in a column, so the holes have to join
        // in both directions.
        Assert.Contains(holes, hole => hole.Contains(view.GetPlace(6)) && hole.Contains(view.GetPlace(11)));
        // The card must not cover the pieces it explains.
        Assert.DoesNotContain(
            holes, GetArea(RunningGame.System.ViewManager.Get<Match3MechanicTutorialPanel>(UiPanel.Match3MechanicTutorialPanel)!.Node).Overlaps);

        // Takes the position as the centre of the node and goes back by half its scaled size to
        // reach the corner. A node at (100, 50) with size (40, 20) and scale 1 starts at (80, 40).
        static Rect GetArea(Node node) => new(node.Position - node.Size * node.WorldScale / 2, node.Size * node.WorldScale);
    }
}
