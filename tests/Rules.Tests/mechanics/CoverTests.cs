/*
 * Covers towels and mats, which lie over several cells and are set up as plain number lists in the
 * level. A towel is a start cell and a length; a mat is its first and last cell, a colour and the
 * number of pieces it takes. The tests play moves or boosters and then read the lengths, the mats
 * left, or whether a covered piece can move.
 */
using match3.model;
using static match3.model.GoalData;

namespace tests;

public class CoverTests
{
    [Fact]
    public void Each_blast_rolls_a_towel_up_by_one_cell()
    {
        var board = new TextBoard("""
            - v #
            - b #
            - g #
            """, level => level.towels.AddRange([1, 3]));
        Assert.Equal(2, board.Tap((0, 0)).Core.Towels[0].length);
        Assert.Equal(1, board.Tap((0, 1)).Core.Towels[0].length);
        // The third line clears g. The other two come down into the bottom row, v sliding over to
        // the first column.
        board.Tap((0, 2)).Shows("""
            . . #
            . . #
            v b #
            """);
    }

    [Fact]
    public void A_line_along_a_towel_rolls_it_only_once()
    {
        var board = new TextBoard("""
            |
            v
            b
            g
            """, level => level.towels.AddRange([1, 3])).Tap((0, 0));
        // The line crosses all three covered cells, yet there is one update, from length 3 to 2.
        // The cell it uncovers is not hit by the same line, so all the pieces survive.
        Assert.Equal(["UpdateTowel(1, 2, 0.01)"], board.Screen.ShownBy("UpdateTowel"));
        board.Shows("""
            .
            v
            b
            g
            """);
    }

    [Fact]
    public void A_mat_takes_pieces_of_its_colour_and_frees_its_cells_when_full()
    {
        var board = new TextBoard("""
            r r g b
            v y r b
            g y v y
            """, level =>
        {
            level.mats.AddRange([3, 7, 2, 3]);
            level.goals.Add(new GoalData { type = GOAL_TYPE.MAT, count = 1 });
            level.goals.Add(new GoalData { type = GOAL_TYPE.COLOR, color = 2, count = 3 });
        });
        Assert.False(board.Core.CanMoveChip(3));
        board.Swap((2, 1), (2, 0));
        Assert.True(board.Core.CanMoveChip(3));
        // The mat takes the three reds for itself, which leaves the colour goal at 0 although it
        // asks for the same colour.
        Assert.Equal((1, 0), (board.Reached(0), board.Reached(1)));
    }

    [Fact]
    public void Cells_below_two_mats_stay_covered_until_both_are_full()
    {
        // The mats overlap in cells 3 and 7. Three reds fill the first one, but the second wants
        // nine pieces of colour 4 and goes on covering both cells.
        var board = new TextBoard("""
            r r g b
            v y r b
            g y v y
            """, level => level.mats.AddRange([3, 7, 2, 3, 3, 11, 4, 9]));
        Assert.False(board.Core.CanMoveChip(11));
        board.Swap((2, 1), (2, 0));
        Assert.Equal((4u, false, false), (Assert.Single(board.Core.Mats).color, board.Core.CanMoveChip(3), board.Core.CanMoveChip(7)));
    }

    [Fact]
    public void A_piece_appears_when_its_last_cover_is_gone()
    {
        var board = new TextBoard("r/cloud", level => level.towels.AddRange([0, 1]));
        // The numbers are totals since the start: one booster removes one of the two covers and
        // shows nothing, the next removes the last and shows the piece.
        foreach (var shown in new[] { 0, 1 })
        {
            board.Play(() => board.Core.TryUseBooster(0, model.content.boosters.TYPE.BOOSTER_1));
            Assert.Equal(shown, board.Screen.ShownBy("SetChipCoverStatus").Count());
        }
    }
}
