/*
 * Checks what happens when a board has no moves left. Some tests run the Reshuffler directly and
 * inspect its plan, a list of moves with from, to and a new colour, which leaves the board itself
 * as it was. The others let the board shuffle by itself, for which HoldsReshuffles must be false
 * before the tap, or let the shaker do it.
 */
using match3.model;
using match3.rules.autoplay;
using match3.rules.search;

namespace tests;

public class ReshuffleTests
{
    const string Stuck = """
        r g b v
        v y r g
        g b v y
        """;

    [Fact]
    public void A_reshuffle_leaves_a_match_ready_and_every_piece_on_the_board()
    {
        var board = new TextBoard(Stuck);
        Assert.False(PossibleMovesSearcher.HasMoves(board.Core));

        var reshuffler = board.Core.Reshuffler;
        reshuffler.Run();
        Assert.True(reshuffler.succeed);
        // Each of the 12 cells is a source once and a target once, so no piece is lost or doubled.
        Assert.Equal(Enumerable.Range(0, 12), reshuffler.transformation.Select(move => move.from));
        Assert.Equal(Enumerable.Range(0, 12), reshuffler.transformation.Select(move => move.to).Order());

        var chips = new GameFieldChipData?[12];
        foreach (var (from, to, color) in reshuffler.transformation)
        {
            // The plan is carried out on clones, since a new colour set on the original would
            // change the board that is compared below.
            chips[to] = board.Core.Chips[from]!.Clone();
            // Colour 0 means that the piece keeps its own.
            if (color != 0) chips[to]!.color = color;
        }
        Assert.True(PatternMoveSearcher.HasMatch(board.Core, chips, viewportOnly: true));
        board.Shows(Stuck);
    }

    [Fact]
    public void Pieces_change_colour_when_no_arrangement_has_a_match()
    {
        // A match needs three equal pieces and r occurs twice, so one piece must be recoloured,
        // and no more than one.
        var board = new TextBoard("r r g b");
        board.Core.Reshuffler.Run();
        Assert.Equal([2u], board.Core.Reshuffler.transformation.Select(move => move.color).Where(color => color != 0));
    }

    [Fact]
    public void New_colours_help_where_a_reshuffle_led_to_nothing()
    {
        // Twenty seeds try different shuffles, and each must reach a board with a move after one
        // or two.
        for (int seed = 1; seed <= 20; seed++)
        {
            var board = new TextBoard("r/gen g/gen v/gen y/gen", seed: seed);
            board.Screen.HoldsReshuffles = false;
            board.Tap((0, 0));
            Assert.True(PossibleMovesSearcher.HasMoves(board.Core));
            Assert.InRange(board.Core.Reshuffles, 1, 2);
        }
    }

    [Fact]
    public void A_board_where_nothing_can_be_swapped_is_not_shuffled_forever()
    {
        // A move needs at least four cells in a row, so no order or colour can help these three.
        // The board must give up soon, and without ending the level.
        var board = new TextBoard("r/gen g/gen v/gen");
        board.Screen.HoldsReshuffles = false;
        board.Tap((0, 0));
        Assert.True(board.Core.Time < 30);
        Assert.Equal(LevelData.END_RESON.NONE, board.Core.GameEndResult);
    }

    [Fact]
    public void A_record_shows_how_often_a_board_was_shuffled()
    {
        var board = new TextBoard("r/gen g/gen v/gen y/gen");
        var record = new AutoplayRecord(0, false, board.Core.TimeController);
        // Starts the same level again on the same core, now with the record attached, so the
        // shuffle after the tap is counted there.
        board.Core.Init(board.Level, new Match3Levels(), 1, record);
        board.Screen.HoldsReshuffles = false;
        board.Tap((0, 0));
        Assert.InRange(record.Reshuffles, 1, 2);
    }

    [Fact]
    public void Covered_and_protected_pieces_stay()
    {
        var board = new TextBoard("r/ice r r/chain g b/cloud v r");
        board.Core.Reshuffler.Run();
        // Ice, chain and cloud hold cells 0, 2 and 4, which therefore do not occur in the plan.
        Assert.Equal([1, 3, 5, 6], board.Core.Reshuffler.transformation.Select(move => move.from));
    }

    [Fact]
    public void The_shaker_rearranges_any_resting_board()
    {
        // This board has a move, as swapping the g in the top row with the r below gives r r r, so
        // the shuffle comes from the shaker alone.
        var board = new TextBoard("""
            r r g b
            v y r g
            """);
        board.Play(board.Core.UseShaker);
        Assert.Equal(["UseShakerCallback(True)"], board.Screen.ShownBy("UseShakerCallback"));
        // The 20 moves are untouched, so the shaker costs none.
        Assert.Equal((20, 1), (board.Core.MovesCount, board.Screen.ShownBy("ReshuffleChips").Count()));
    }
}
