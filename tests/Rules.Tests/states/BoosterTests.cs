/*
 * Runs actions that are not moves and checks them through the board, the move counter and the
 * calls recorded by the screen. ShownBy returns the calls of one name as text with their
 * arguments, so order and values can be compared directly. Play starts each action and lets the
 * board finish before anything is read.
 */
using static tests.Blasts;
using BoosterType = model.content.boosters.TYPE;

namespace tests;

/// <summary>Actions other than moves: boosters, the shaker and, after a win, magic time.</summary>
public class BoosterTests
{
    [Theory]
    [InlineData(BoosterType.BOOSTER_1, """
        o o o o
        o x o o
        o o o o
        """)]
    [InlineData(BoosterType.BOOSTER_2, """
        o x o o
        x x x x
        o x o o
        """)]
    public void A_booster_costs_no_move(BoosterType booster, string cleared)
    {
        var board = Field("""
            o o o o
            o o o o
            o o o o
            """);
        board.Play(() => board.Core.TryUseBooster(board.Index((1, 1)), booster));
        Clears(cleared, board);
        // Cell (1, 1) has index 5 on a board four cells wide.
        Assert.Equal([$"UseBoosterCallback(5, {booster}, True)"], board.Screen.ShownBy("UseBoosterCallback"));
        // The counter still has its starting value of 20; a tap or swap would have left 19.
        Assert.Equal(20, board.Core.MovesCount);
    }

    [Fact]
    public void The_shaker_moves_pieces_until_some_match()
    {
        var board = new TextBoard("""
            r g b v
            g b v r
            b v r g
            """);
        board.Play(board.Core.UseShaker);
        Assert.Equal(["UseShakerCallback(True)"], board.Screen.ShownBy("UseShakerCallback"));
        Assert.EndsWith("False)", board.Screen.ShownBy("ReshuffleChips").Single());
        Assert.NotEmpty(board.Screen.ShownBy("Automatch"));
        // A shake asked for by the player is not counted here, unlike the automatic one in the
        // next test.
        Assert.Equal(0, board.Core.Reshuffles);
    }

    [Fact]
    public void A_board_without_a_move_reshuffles_by_itself()
    {
        var board = new TextBoard("""
            r g b v
            g b v r
            b v r g
            """);
        // This has to be set before the tap, which already plays the board to its end. The tapped
        // piece is an ordinary red one and sets nothing off itself.
        board.Screen.HoldsReshuffles = false;
        board.Tap((0, 0));
        Assert.Equal(1, board.Core.Reshuffles);
        Assert.NotEmpty(board.Screen.ShownBy("Automatch"));
    }

    [Fact]
    public void Magic_time_sets_off_the_specials_one_after_another()
    {
        var board = Field("""
            - o o o
            o */chain o o
            o o o o
            o o ^ |
            """);
        board.Play(board.Core.ContinueFromMagicTimeState);
        // The specials follow in the order of their cells, each 0.1 later than the one before. The
        // chained bomb in cell 5 is passed over and takes up no time.
        Assert.Equal(
            ["ShowMtRewardVFX(0, LINEAR, 0)", "ShowMtRewardVFX(14, FLY, 0.1)", "ShowMtRewardVFX(15, LINEAR, 0.2)"],
            board.Screen.ShownBy("ShowMtRewardVFX"));
    }
}
