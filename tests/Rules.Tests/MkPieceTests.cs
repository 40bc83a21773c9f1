/*
 * Checks the controller of the extra piece: how it enters the board, reports hits and keeps track
 * of its cell. The controller hands its delayed work to a queue, for which the tests use Waiting,
 * so they decide with RunAll when that work happens and can look at the state before and after.
 */
using match3.model;

namespace tests;

/// <summary>The piece that a collection adds to a level.</summary>
public class MkPieceTests
{
    sealed class Waiting : IMainThreadQueue
    {
        readonly Queue<Action> _actions = [];
        /// <summary>
        /// Ignores the delay and keeps the order of the calls.
        /// </summary>
        public void ExecuteInUpdate(Action action, float delay = 0) => _actions.Enqueue(action);
        /// <summary>
        /// Continues until the queue is empty, so actions that are added while others run are
        /// included.
        /// </summary>
        public void RunAll()
        {
            while (_actions.TryDequeue(out var action)) action();
        }
    }

    [Fact]
    public void It_comes_from_a_generator_and_can_be_hit_once_it_rests()
    {
        var queue = new Waiting();
        var results = new List<(int, bool)>();
        var board = new TextBoard("""
            ./gen #
            .     #
            """);
        var piece = board.Core.MkController = new GameFieldMkController(queue);
        piece.Init(grade: 1);
        piece.ActivationResult += (index, destroyed) => results.Add((index, destroyed));
        piece.Activate();

        // The tap sets the board going, and the piece falls from the generator into the cell
        // below. It cannot be hit until the queue has run.
        board.Tap((0, 0));
        Assert.Equal(GameFieldChipData.TYPE.MK, board.ChipAt((0, 1))?.type);
        Assert.False(board.ChipAt((0, 1))!.CanDamage);

        // The screen receives every step of the fall; only the last cell counts.
        piece.FallChipTo(board.Index((0, 1)));
        queue.RunAll();
        Assert.True(board.ChipAt((0, 1))!.CanDamage);

        piece.DestroyChip(board.Index((0, 1)));
        queue.RunAll();
        // The board is two cells wide, so (0, 1) is index 1 * 2 + 0 = 2. The first report is the
        // landing, the second the destruction.
        Assert.Equal([(2, false), (2, true)], results);
    }

    [Fact]
    public void Its_cell_is_still_known_after_a_swap()
    {
        var board = new TextBoard("""
            r r mk
            g b r
            """);
        // The piece is already on the board when the controller is assigned, without Init or
        // Activate.
        var piece = board.Core.MkController = new GameFieldMkController(new Waiting());
        // Moves an r up to complete r r r and the piece down to index 5, which the controller must
        // follow.
        board.Swap((2, 0), (2, 1));
        Assert.Equal((GameFieldChipData.TYPE.MK, board.Index((2, 1))), (board.ChipAt((2, 1))?.type, piece.Index));
    }

    [Fact]
    public void A_new_level_forgets_listeners_for_the_piece_of_the_last_one()
    {
        var queue = new Waiting();
        var piece = new GameFieldMkController(queue);
        piece.Init(1);
        piece.ActivationResult += (_, _) => Assert.Fail("the last level is over");
        // The second Init has to drop the listener, or the destruction below would reach it and
        // fail the test.
        piece.Init(1);
        piece.Activate();
        piece.DestroyChip(0);
        queue.RunAll();
        Assert.Equal(GameFieldMkController.Status.Destroyed, piece.MkStatus);
    }
}
