/*
 * Plays one tap or swap on a board drawn as text and compares the outcome with a picture in which
 * x marks a cleared cell. Field builds the board, Tap or Swap runs the move, and Clears compares.
 * Cells are given as column and row, counted from zero at the top left. Pair sets up the board on
 * which a multi meets another special.
 */
using static tests.Blasts;

namespace tests;

/// <summary>The cells cleared by each special and each pair of specials.</summary>
public class SpecialTests
{
    /// <summary>
    /// The special stands at (3, 1). A bomb reaches two cells each way, so it clears columns 1 to 5
    /// and, cut off by the upper edge, rows 0 to 3.
    /// </summary>
    [Theory]
    [InlineData("*", """
        o x x x x x o
        o x x x x x o
        o x x x x x o
        o x x x x x o
        """)]
    [InlineData("-", """
        o o o o o o o
        x x x x x x x
        o o o o o o o
        o o o o o o o
        """)]
    [InlineData("|", """
        o o o x o o o
        o o o x o o o
        o o o x o o o
        o o o x o o o
        """)]
    public void A_tap_sets_off_a_special(string special, string cleared)
    {
        var board = Field($"""
            o o o o o o o
            o o o {special} o o o
            o o o o o o o
            o o o o o o o
            """).Tap((3, 1));
        Clears(cleared, board);
        Assert.Equal(19, board.Core.MovesCount);
    }

    /// <summary>
    /// The effect is centred on (4, 4), the second cell of the swap. Two bombs reach three cells
    /// each way from there instead of two, which gives columns and rows 1 to 7.
    /// </summary>
    [Theory]
    [InlineData("- -", """
        o o o o x o o o o
        o o o o x o o o o
        o o o o x o o o o
        o o o o x o o o o
        x x x x x x x x x
        o o o o x o o o o
        o o o o x o o o o
        o o o o x o o o o
        o o o o x o o o o
        """)]
    [InlineData("* |", """
        o o o x x x o o o
        o o o x x x o o o
        o o o x x x o o o
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        o o o x x x o o o
        o o o x x x o o o
        o o o x x x o o o
        """)]
    [InlineData("* *", """
        o o o o o o o o o
        o x x x x x x x o
        o x x x x x x x o
        o x x x x x x x o
        o x x x x x x x o
        o x x x x x x x o
        o x x x x x x x o
        o x x x x x x x o
        o o o o o o o o o
        """)]
    [InlineData("@ @", """
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        x x x x x x x x x
        """)]
    public void Pairs_clear_more_than_each_alone(string pair, string cleared)
    {
        var board = Field($"""
            o o o o o o o o o
            o o o o o o o o o
            o o o o o o o o o
            o o o o o o o o o
            o o o {pair} o o o o
            o o o o o o o o o
            o o o o o o o o o
            o o o o o o o o o
            o o o o o o o o o
            """).Swap((3, 4), (4, 4));
        Clears(cleared, board);
        Assert.Equal(19, board.Core.MovesCount);
    }

    [Fact]
    public void A_multi_clears_the_colour_it_meets() =>
        Clears("""
            x o x o
            o o x o
            o x o x
            """, Field("""
            r o @ o
            o g r g
            g r o r
            """).Swap((2, 0), (2, 1)));

    /// <summary>
    /// Red and green both start with three pieces. The line takes the red one in its own row, so
    /// green wins by three to two.
    /// </summary>
    [Fact]
    public void A_multi_set_off_by_a_blast_clears_the_most_frequent_colour() =>
        Clears("""
            x x x x
            o x o x
            x o o o
            """, Field("""
            - r @ o
            o g r g
            g r o o
            """).Tap((0, 0)));

    [Fact]
    public void Golden_multis_clear_a_second_colour_or_the_board_twice()
    {
        // Red goes first, as the colour swapped with. Green follows, with three pieces left
        // against two of v and one of b.
        var one = Field("""
            r g @ r
            v b r v
            o g o g
            """);
        one.Screen.GoldenMultiActive = true;
        Clears("""
            x x x x
            o o x o
            o x o x
            """, one.Swap((2, 0), (3, 0)));

        // Each pass takes one level of the chain, so the last piece stands free but uncleared only
        // after exactly two passes.
        var two = Field("""
            @ @ o o/chain2
            """);
        two.Screen.GoldenMultiActive = true;
        two.Swap((0, 0), (1, 0)).Shows(". . . bell");
    }

    /// <summary>
    /// Red has two pieces and green one, so red is the colour that turns into specials; the green
    /// corner shows that no other does.
    /// </summary>
    static TextBoard Pair(string partner) => Field($"""
        r o o o o o o o o
        o o o o o o o o o
        o o o o o o o o o
        o o o o {partner} @ o o o
        o o o o o o o o o
        o o o o o o o o o
        o o o o o o o r o
        g o o o o o o o o
        """).Swap((4, 3), (5, 3));

    /// <summary>
    /// Four bombs go off: at the reds in (0, 0) and (7, 6), and at both swapped cells, whose
    /// squares together cover columns 2 to 7 of rows 1 to 5.
    /// </summary>
    [Fact]
    public void A_multi_turns_a_colour_into_bombs_that_explode_together() =>
        Clears("""
            x x x o o o o o o
            x x x x x x x x o
            x x x x x x x x o
            o o x x x x x x o
            o o x x x x x x x
            o o x x x x x x x
            o o o o o x x x x
            o o o o o x x x x
            """, Pair("*"));

    [Theory]
    [InlineData("-", "ShowLinearDestroyVFX")]
    [InlineData("^", "LandPropeller")]
    public void A_multi_turns_a_colour_into_lines_or_rockets(string partner, string effect)
    {
        var board = Pair(partner);
        // The partner, the two pieces of the colour and the MULTI itself.
        Assert.Equal(4, board.Screen.ShownBy(effect).Count());
    }
}
