using match3.model;

namespace tests;

/// <summary>Movement of falling pieces.</summary>
public class FallTests
{
    /// <summary>Lets pieces fall. Even a refused action starts the board.</summary>
    static TextBoard Settle(string text, Action<LevelData>? setUp = null) => new TextBoard(text, setUp).Tap((0, 0));

    [Theory]
    // Through a gap in the board, but not into it.
    [InlineData("""
        r g
        # #
        . #
        . #
        """, """
        . g
        # #
        . #
        r #
        """)]
    // Chains and amber hold a piece; ice does not.
    [InlineData("""
        r/chain # g/ice # b/amber
        .       # .     # .
        """, """
        r/chain # .     # b/amber
        .       # g/ice # .
        """)]
    // Around a corner, if nothing can fill the cell from above.
    [InlineData("""
        #     r #
        BOX1  g #
        .     b #
        """, """
        #     . #
        BOX1  r #
        g     b #
        """)]
    [InlineData("""
        v r #
        y g #
        . b #
        """, """
        . r #
        v g #
        y b #
        """)]
    public void Pieces_fall(string before, string after) => Settle(before).Shows(after);

    [Fact]
    public void Nothing_falls_across_a_fence() =>
        Settle("""
            r #
            . #
            . #
            """, level => level.fences.AddRange([2, 4])).Shows("""
            . #
            r #
            . #
            """);

    [Fact]
    public void Of_two_pieces_one_takes_the_cell_between_them()
    {
        var board = Settle("""
            r #    g
            b .    v
            y BOX1 b
            """);
        Assert.Single(board.Screen.ShownBy("FallStop"));
        Assert.NotNull(board.ChipAt((1, 1)));
    }

    [Fact]
    public void A_generator_fills_its_column()
    {
        var board = Settle("""
            ./gen #
            .     #
            .     #
            """);
        Assert.Equal(3, board.Core.Chips.Count(chip => chip != null));
    }

    [Fact]
    public void A_piece_gathers_speed_as_it_falls()
    {
        var board = Settle("""
            r
            .
            .
            .
            """);
        Assert.Equal(
            ["step 0: DOWN, time 0.000=>0.131/0.131s, speed 4.6=>10.6, accel 46.0"],
            board.Screen.ShownBy("FallChip").Take(1).Select(call => call[9..call.IndexOf(", False")]));
    }
}
