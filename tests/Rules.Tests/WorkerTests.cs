/*
 * Runs the core with its own worker and a frame clock, and checks what only matters there: input
 * during motion, pausing, restarting and failing steps. Start creates screen and core and hands
 * over to Restart, which loads a level and shows its first frames. After that the tests alternate
 * between input and frames, through Show or ShowUntilRest, and read the core between frames.
 * Exceptions reported by the core gather in _failures, which Dispose requires to be empty, so
 * every test also checks that nothing failed unnoticed.
 */
using match3.model;
using match3.rules.search;
using BoosterType = model.content.boosters.TYPE;

namespace tests;

/// <summary>The board as in the game: on a worker thread, driven by the frames of the window.</summary>
public sealed class WorkerTests : IDisposable
{
    const string Generated = """
        ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        """;

    readonly List<Exception> _failures = [];
    GameFieldLogicCore _core = null!;
    Screen _screen = null!;
    /// <summary>
    /// Counts finished state loops. It is not reset by Start, so the tests that compare it start
    /// only once.
    /// </summary>
    int _finished;

    GameFieldTimeController Clock => _core.FrameClock!;

    /// <summary>
    /// The first false is where this core differs from the headless one in TextBoard, which passes
    /// true there.
    /// </summary>
    void Start(string text, int moves = 20, int seed = 1)
    {
        (var screen, _screen) = Screen.Create();
        _core = new GameFieldLogicCore(screen, false, false, new GameFieldSettings { Seed = seed });
        _core.OnLogException += _failures.Add;
        _core.StateLoopFinished += () => _finished++;
        Restart(text, moves);
    }

    /// <summary>
    /// Loads another level into the same core, whose event handlers stay attached. The 20 frames, a
    /// third of a second, pass before the test gives any input.
    /// </summary>
    void Restart(string text, int moves = 20)
    {
        _core.Init(CellText.ReadLevel(text, level => level.MovesCount = moves), new Match3Levels(), 1, null);
        Show(20);
    }

    /// <summary>Runs frames of the game. The board does everything that is due in each.</summary>
    void Show(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Clock.Advance(1 / 60f);
            // Keeps the test in step with the worker: without it, the next line of a test could
            // read the board while a step is still running.
            Clock.Settle();
        }
    }

    void ShowUntilRest()
    {
        // Frames in a minute at 60 per second. The limit turns a board that never rests into a
        // failed assertion instead of an endless loop.
        const int aMinute = 60 * 60;
        for (int i = 0; i < aMinute && !_core.FieldIsStatic(); i++) Show(1);
        Assert.True(_core.FieldIsStatic());
    }

    int Cell(int x, int y) => _core.IndexedXYtoIndex(x, y);

    /// <summary>
    /// Called by xUnit after each test. A test that provokes an exception has to clear the list
    /// first.
    /// </summary>
    public void Dispose() => Assert.Empty(_failures);

    [Fact]
    public void The_screen_and_a_headless_board_play_the_same_game()
    {
        Start(Generated, seed: 7);
        // Takes the same seed and a plain Match3Levels, as Restart does; TextBoard's default
        // configuration has its own weights, and the two games could drift apart.
        var headless = new TextBoard(Generated, config: new Match3Levels(), seed: 7);
        Assert.Equal(headless.ToString(), CellText.Write(_core));
        for (int move = 0; move < 15; move++)
        {
            var hint = PossibleMovesSearcher.Search(_core, activateByTapOnly: false)[0];
            // A hint with equal cells stands for a tap. The headless core takes both kinds through
            // MakeAutoplayMove.
            Assert.True(hint.From == hint.To ? _core.TryActivateByTap(hint.From) : _core.TrySwap(hint.From, hint.To));
            ShowUntilRest();
            headless.Play(() => headless.Core.MakeAutoplayMove(hint.From, hint.To));
            Assert.Equal(headless.ToString(), CellText.Write(_core));
        }
        Assert.Equal((15, 15), (_core.MovesSpent, _finished));
    }

    [Fact]
    public void A_piece_chosen_by_a_multi_during_a_failed_swap_is_cleared()
    {
        // The booster makes its cell available to the multi, which waits for at most 0.7 seconds while other pieces move.
        for (int frames = 30; frames < 50; frames++)
        {
            Start("""
                r g v r
                g v r g
                @ g v r
                """);
            Assert.True(_core.TryActivateByTap(Cell(0, 2)));
            for (int i = 0; i < frames; i++)
            {
                // Repeated in each frame to keep other pieces moving. The result is ignored, since
                // the swap is refused while its pieces are busy.
                _core.TrySwap(Cell(3, 1), Cell(3, 2));
                Show(1);
            }
            _core.TrySwap(Cell(0, 1), Cell(0, 0));
            _core.TryUseBooster(Cell(0, 0), BoosterType.BOOSTER_2);
            ShowUntilRest();
            Assert.All(_core.Chips, chip => Assert.True(chip is null or { Idle: true }, $"{frames}: {chip}"));
        }
    }

    [Fact]
    public void The_last_move_is_spent_only_once()
    {
        Start("""
            b v b g v g
            r r g v v y
            v g r y p v
            """, moves: 1);
        Assert.True(_core.TrySwap(Cell(2, 2), Cell(2, 1)));
        Show(2);
        // Would complete v v v on the right, but the only move already belongs to the match on the
        // left. The swap is accepted and then taken back: the right half ends as it began, and the
        // count stops at 0, not below.
        Assert.True(_core.TrySwap(Cell(5, 2), Cell(5, 1)));
        ShowUntilRest();
        Assert.Equal((0, LevelData.END_RESON.LOSE), (_core.MovesCount, _core.GameEndResult));
        Assert.Equal("""
            . . . g v g
            b v b v v y
            v g g y p v
            """, CellText.Write(_core));
    }

    [Fact]
    public void Quitting_in_the_middle_of_a_cascade_leaves_the_next_attempt_alone()
    {
        // Fourteen moments from 0 to 39 frames after the swap, to meet different stages of the
        // cascade.
        for (int frames = 0; frames < 40; frames += 3)
        {
            Start(Generated);
            var hint = PossibleMovesSearcher.Search(_core, activateByTapOnly: true)[0];
            Assert.True(_core.TrySwap(hint.From, hint.To));
            Show(frames);
            // The board is still processing a step when the next attempt begins.
            Clock.Advance(1);
            Restart("""
                b v b
                r r g
                v g r
                """);
            Assert.True(_core.TrySwap(Cell(2, 2), Cell(2, 1)));
            ShowUntilRest();
            Assert.Equal("""
                . . .
                b v b
                v g g
                """, CellText.Write(_core));
            // Anything left over from the abandoned game would show here as a wrong count, or
            // above as a wrong board.
            Assert.Equal((19, 1), (_core.MovesCount, _core.MovesSpent));
        }
    }

    [Fact]
    public void A_paused_board_stands_still()
    {
        Start("""
            b v b
            r r g
            v g r
            """);
        Assert.True(_core.TrySwap(Cell(2, 2), Cell(2, 1)));
        Show(3);
        _core.PauseGame(true);
        var time = _core.ActualTime;
        // Five seconds of frames, enough for the match to finish if the pause did not hold. The
        // move is still uncharged at this point, so the count stays at 20 until play goes on.
        Show(300);
        Assert.Equal(time, _core.ActualTime);
        Assert.Equal(20, _core.MovesCount);
        _core.PauseGame(false);
        ShowUntilRest();
        Assert.Equal(19, _core.MovesCount);
    }

    [Fact]
    public void A_board_in_motion_cannot_be_shaken()
    {
        Start(Generated);
        _core.UseShaker();
        Show(1);
        // One frame after the first shake the pieces are moving, so this call is answered with
        // False and causes no second reshuffle.
        _core.UseShaker();
        ShowUntilRest();
        Assert.Equal(["UseShakerCallback(True)", "UseShakerCallback(False)"], _screen.ShownBy("UseShakerCallback"));
        Assert.Single(_screen.ShownBy("ReshuffleChips"));
    }

    [Fact]
    public void A_failing_step_is_reported_and_the_board_can_be_played_on()
    {
        Start("""
            b v b
            r r g
            v g r
            """);
        _core.TrySwap(Cell(2, 2), Cell(2, 1));
        // No such cell exists on a board of nine, so the step that uses the index throws in the
        // middle of the match.
        _core.Chips[Cell(1, 1)]!.specSwappedFrom = 1000;
        ShowUntilRest();
        Assert.NotEmpty(_failures);
        // The exception was wanted; left in the list, it would fail the test in Dispose.
        _failures.Clear();
        Assert.Equal(1, _finished);

        Assert.False(_core.IsInputIgnored());
        // The core must come back to a playable state by itself: input accepted, chips idle, and
        // the broken index set back to -1.
        Assert.All(_core.Chips, chip => Assert.True(chip is null or { Idle: true, IsFalling: false, specSwappedFrom: -1 }));
    }

    [Fact]
    public void Input_while_the_board_settles_restarts_it()
    {
        Start("""
            b v b g v g
            r r g v v y
            v g r y p v
            """);
        var accepted = false;
        // Makes the second swap from inside the screen's callback, when the first turn is over but
        // its loop has not been reported as finished. Both moves are spent, yet StateLoopFinished
        // comes only once, after the second.
        _screen.AtRest = () => accepted = _core.TrySwap(Cell(5, 2), Cell(5, 1));
        Assert.True(_core.TrySwap(Cell(2, 2), Cell(2, 1)));
        ShowUntilRest();
        Assert.True(accepted);
        Assert.Equal((2, 1), (_core.MovesSpent, _finished));
    }

    [Fact]
    public void A_booster_that_comes_too_late_is_answered()
    {
        Start("""
            b v b
            r r g
            v g r
            """, moves: 1);
        Assert.True(_core.TrySwap(Cell(2, 2), Cell(2, 1)));
        Show(5);
        // The last match is still in progress when the player uses the booster, and the game is lost before it takes effect.
        _core.GameEndResult = LevelData.END_RESON.LOSE;
        // True only means that the request was taken. The refusal follows as a callback with
        // False, and the screen must get exactly one such answer.
        Assert.True(_core.TryUseBooster(Cell(0, 0), model.content.boosters.TYPE.BOOSTER_1));
        ShowUntilRest();
        Assert.Equal(["UseBoosterCallback(0, BOOSTER_1, False)"], _screen.ShownBy("UseBoosterCallback"));
    }

    [Fact]
    public void A_board_without_a_move_is_rearranged_when_play_begins()
    {
        Start("""
            r/gen g/gen v/gen y/gen
            v     y     r     g
            r     g     v     y
            v     y     r     g
            """);
        _screen.HoldsReshuffles = false;
        // The frames shown by Start do not rearrange the board; that waits for ReshuffleIfStuck.
        Assert.False(PossibleMovesSearcher.HasMoves(_core));
        _core.ReshuffleIfStuck();
        ShowUntilRest();
        Assert.NotEmpty(_screen.ShownBy("ReshuffleChips"));
        Assert.True(PossibleMovesSearcher.HasMoves(_core));
    }
}
