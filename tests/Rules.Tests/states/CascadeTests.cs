/*
 * Plays one move on a small board drawn as text, then compares the outcome with a second drawing
 * or with the calls that the screen recorded. Positions are column first, then row, from the top
 * left. In the drawings given to Clears, x marks a cell that is cleared and o one that is not.
 */
using static tests.Blasts;

namespace tests;

/// <summary>Consequences of a move: cascades, chain reactions and specials that wait for each other.</summary>
public class CascadeTests
{
    [Fact]
    public void A_falling_piece_completes_another_match()
    {
        // The swap puts r at (1, 1), above two more in column 1. Once these three are gone, g
        // falls from (1, 0) to (1, 3) and completes g g g in the bottom row.
        var board = new TextBoard("""
            b g y
            r b v
            y r b
            g r g
            """).Swap((0, 1), (1, 1));
        Clears("""
            o o o
            o x o
            o x o
            x x x
            """, board);
        Assert.Single(board.Screen.ShownBy("Automatch"));
        Assert.Equal(1, board.Core.MovesSpent);
    }

    [Fact]
    public void A_match_waits_for_a_piece_that_makes_it_bigger() =>
        new TextBoard("""
            # # # r
            # # r .
            r r . .
            """).Tap((0, 2)).Shows("""
            # # # .
            # # . .
            . . . |
            """);

    [Fact]
    public void A_blast_sets_off_the_specials_it_meets() =>
        Clears("""
            x o o o o o o x
            x x x x x x x x
            x o o o o o o x
            x o o o o o o x
            """, Field("""
            o o o o o o o o
            | o o - o o o |
            o o o o o o o o
            o o o o o o o o
            """).Tap((3, 1)));

    [Fact]
    public void Multis_go_off_together_as_long_as_each_finds_a_colour()
    {
        var board = Field("""
            - @ @ @ o
            r r g o o
            """).Tap((0, 0));
        // A recorded call ends with its last argument and a bracket, so call[^2] is the last
        // character of that argument. The three multis must give 2, 1 and 0 in this order.
        var colors = board.Screen.ShownBy("ShowMultiColorDestroyVFX").Select(call => call[^2]);
        Assert.Equal("210", string.Concat(colors));
    }

    [Fact]
    public void The_multi_of_a_tyr_goes_before_others()
    {
        var board = Field("""
            r o TYR:r " g
            - @ "     " o
            g o r     g r
            """).Tap((0, 1));
        // Other recorded calls may come between these four, because Where drops them, but a
        // repeated or missing one fails the test.
        string[] shows = ["ShowMultiActivationDelayVFX", "ActivateTyr", "RemoveTyr", "ShowMultiColorDestroyVFX"];
        Assert.Equal(shows, board.Screen.Shown.Select(call => call[..call.IndexOf('(')]).Where(shows.Contains));
    }
}
