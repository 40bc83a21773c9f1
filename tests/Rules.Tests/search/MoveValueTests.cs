/*
 * Checks how moves are valued by what they contribute to the goals, and which cell a rocket picks.
 * Board builds a level from text and goals; Rank searches the moves, has DamageSearcher fill in
 * their values and prints them from best to worst. The values must be calculated before the
 * sorting, as the search alone does not supply them. The last tests play real moves to see rockets
 * share out targets and to show that valuing leaves the game as it was.
 */
using match3.model;
using match3.rules.search;
using static match3.model.GameFieldChipData;
using static match3.model.GoalData;

namespace tests;

/// <summary>The value of moves and targets for the goals.</summary>
public class MoveValueTests
{
    static TextBoard Board(string text, params (GOAL_TYPE type, uint color, int count)[] goals) => new(text, level =>
    {
        foreach (var (type, color, count) in goals) level.goals.Add(new GoalData { type = type, color = color, count = count });
    });

    /// <summary>Returns the moves from best to worst, as "From>To=value in whole goals".</summary>
    static string Rank(TextBoard board)
    {
        var moves = PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true);
        board.Core.DamageSearcher.CalculateMoveValues(moves);
        // Sorting uses the exact value and the text a truncated one, so moves printed with the
        // same number may still differ. Only equal values are ordered by their start cell.
        return string.Join(
            ' ', moves.OrderByDescending(move => move.Value).ThenBy(move => move.From).Select(move => $"{move.From}>{move.To}={(int)move.Value}"));
    }

    /// <summary>
    /// Colour 2 is red. The match of three v is possible too, but no goal wants it and it is worth
    /// 0.
    /// </summary>
    [Fact]
    public void A_match_of_a_wanted_colour_comes_first() => Assert.Equal("11>10=3 3>2=0", Rank(Board("""
        v v g v
        b y b y
        r r g r
        """, (GOAL_TYPE.COLOR, 2, 9))));

    /// <summary>The red piece moves to the blue one's cell, and is not part of the row.</summary>
    [Fact]
    public void A_piece_that_the_swap_takes_out_of_the_row_does_not_count() =>
        Assert.Equal("3>2=0", Rank(Board("b b r b", (GOAL_TYPE.COLOR, 2, 9))));

    /// <summary>
    /// Three reds would match, but the goal lacks only one, and the value stops there.
    /// </summary>
    [Fact]
    public void No_more_pieces_count_than_the_goal_needs() =>
        Assert.Equal("3>2=1", Rank(Board("r r g r", (GOAL_TYPE.COLOR, 2, 1))));

    /// <summary>
    /// Both boxes lie under the matched cells and count, although BOX2 would survive the hit.
    /// </summary>
    [Fact]
    public void Obstacles_beside_a_match_count() => Assert.Equal("3>2=2", Rank(Board("""
        r    r    g r
        BOX1 BOX2 v b
        """, (GOAL_TYPE.BOX, 0, 9))));

    [Fact]
    public void A_special_counts_what_it_hits_and_what_it_sets_off()
    {
        // The line meets a bomb, which reaches the boxes below.
        Assert.Equal("0>0=3 4>4=3", Rank(Board("""
            - bell bell bell * bell
            # #    BOX1 BOX1 BOX1 #
            """, (GOAL_TYPE.BOX, 0, 9))));
    }

    /// <summary>
    /// Alone, the bombs in cells 3 and 4 reach cells 1 to 5 and 2 to 6 and miss both boxes. Merged
    /// they reach three cells: 3&gt;4 covers 1 to 7 and gets the right box, 4&gt;3 covers 0 to 6
    /// and gets the left one.
    /// </summary>
    [Fact]
    public void A_merge_is_worth_more_than_its_specials_alone() => Assert.Equal("3>4=1 4>3=1 3>3=0 4>4=0", Rank(Board("""
        BOX1 bell bell * * bell bell BOX1
        """, (GOAL_TYPE.BOX, 0, 9))));

    /// <summary>
    /// In the first row the statue is a goal and beats the ice. In the second the ice wins, as no
    /// goal is in sight. In the last, cell 2 is the box right under the pendant.
    /// </summary>
    [Theory]
    // First what a goal needs, then what holds a piece, then anything.
    [InlineData("v b/ice STATUE1 bell", 2)]
    [InlineData("v b/ice bell bell", 1)]
    // What holds a pendant up is valuable.
    [InlineData("pendant v\nBOX1 b\nbell y", 2)]
    public void A_rocket_flies_to_where_it_is_needed_most(string text, int target)
    {
        var board = Board(text, (GOAL_TYPE.STATUE, 0, 1), (GOAL_TYPE.PENDANT, 0, 1));
        Assert.Equal(target, board.Core.DamageSearcher.SearchRocketTarget(SPEC_LOGIC.NONE, 0, false).index);
    }

    /// <summary>
    /// Merging two rockets sends out three. If two of them chose the same box, another would be
    /// left standing.
    /// </summary>
    [Fact]
    public void Rockets_in_flight_leave_each_other_their_targets() => Board("""
        BOX1 # # # # BOX1
        #    # # # # #
        #    # ^ ^ # #
        #    # # # # #
        BOX1 # # # # bell
        """, (GOAL_TYPE.BOX, 0, 3)).Swap((2, 2), (3, 2)).Shows("""
        .    # # # # .
        #    # # # # #
        #    # . . # #
        #    # # # # #
        .    # # # # bell
        """);

    [Fact]
    public void Of_three_rockets_one_opens_the_cake_and_one_takes_a_piece()
    {
        var board = Board("""
            CAKE " # # # BOX1
            "    " # # # #
            #    # ^ ^ # #
            """, (GOAL_TYPE.CAKE, 0, 9), (GOAL_TYPE.BOX, 0, 1)).Swap((2, 2), (3, 2));
        // Two of the rockets hit the cake, where the opening hit yields nothing and the next one a
        // piece; the third takes the box.
        Assert.Equal((1, 1), (board.Reached(0), board.Reached(1)));
    }

    [Fact]
    public void Thinking_about_moves_does_not_change_the_game()
    {
        Assert.Equal(Play(thinks: false), Play(thinks: true));

        static string Play(bool thinks)
        {
            var board = Board("""
                ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen
                ?     ?     @     ?     ?     ?
                ?     ^     ?     ?     ^     ?
                ?     ?     ?     ?     ?     ?
                """, (GOAL_TYPE.COLOR, 2, 99));
            foreach (var special in ((int, int)[])[(1, 2), (4, 2), (2, 1)])
            {
                // The result of Rank is dropped, since only its side effects matter. Even one that
                // merely altered which new pieces arrive later would show up as a different final
                // text.
                if (thinks) Rank(board);
                board.Tap(special);
            }
            return board.ToString();
        }
    }
}
