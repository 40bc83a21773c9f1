/*
 * Plays single swaps on small boards without generators, so the outcome can be written down
 * exactly, and checks the moves charged.
 */
namespace tests;

public class TurnTests
{
    [Fact]
    public void A_match_of_three_disappears_and_what_was_above_falls()
    {
        var board = new TextBoard("""
            b v b
            r r g
            v g r
            """);
        // The swap completes r r r in the middle row; the top row then drops by one.
        board.Swap((2, 2), (2, 1)).Shows("""
            . . .
            b v b
            v g g
            """);
        Assert.Equal((19, 1), (board.Core.MovesCount, board.Core.MovesSpent));
    }

    [Fact]
    public void A_swap_without_a_match_is_taken_back_and_costs_nothing()
    {
        const string start = """
            b v b
            r r g
            v g r
            """;
        var board = new TextBoard(start);
        board.Swap((0, 0), (1, 0)).Shows(start);
        Assert.Equal(20, board.Core.MovesCount);
        // The second call is the swap back.
        Assert.Equal(["SwapChips(0, 1)", "SwapChips(0, 1)"], board.Screen.ShownBy("SwapChips"));
    }
}
