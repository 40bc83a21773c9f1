/*
 * Lets pendants fall towards exits and hits a floater, then compares the board with a drawing or
 * looks at a single cell. The tap at (0, 0) is there to set the board moving. Fences and chips are
 * set by index, counted row by row from the top left.
 */
using match3.model;

namespace tests;

/// <summary>Pieces that leave the board on their own.</summary>
public class ExitTests
{
    /// <summary>
    /// The goal of 9 is higher than the number of pendants on these boards, so a pendant that
    /// leaves does not complete it.
    /// </summary>
    static void WithPendants(LevelData level) => level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.PENDANT, count = 9 });

    [Fact]
    public void A_pendant_leaves_at_an_exit() =>
        new TextBoard("""
            pendant # pendant/chain # pendant
            .       # r             # b
            ./exit  # g/exit        # g/exit
            """, WithPendants).Tap((0, 0)).Shows("""
            .       # pendant/chain # pendant
            .       # r             # b
            ./exit  # g/exit        # g/exit
            """);

    [Fact]
    public void A_fence_closes_an_exit() =>
        new TextBoard("""
            pendant/exit
            r
            """, level =>
        {
            WithPendants(level);
            level.fences.AddRange([0, 1]);
        }).Tap((0, 0)).Shows("""
            pendant/exit
            r
            """);

    [Fact]
    public void A_floater_that_is_hit_moves_to_the_deepest_water_or_leaves()
    {
        var floater = new GameFieldChipData(GameFieldChipData.TYPE.FLOATER).GetData();
        var board = new TextBoard("""
            WATER1 WATER1 WATER2
            g      r      g
            r      g      b
            """, level => level.chips[1] = floater);
        // The swap makes g g g in row 1, right under the floater, whose index 1 is the cell (1,
        // 0). The hit sends it to (2, 0), the cell with WATER2.
        board.Swap((1, 2), (1, 1));
        Assert.Equal(GameFieldChipData.TYPE.FLOATER, board.ChipAt((2, 0))?.type);
    }
}
