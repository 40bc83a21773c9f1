/*
 * Lists the moves the searcher finds on small boards and compares them as text. Moves turns each
 * move into a string through Text and sorts both the parts of a move and the moves, so the order
 * in which the searcher finds them does not matter. Cells are indices counted row by row from
 * zero.
 */
using match3.model;
using match3.rules.search;
using static match3.model.PossibleMoveData;

namespace tests;

/// <summary>The possible moves of a board, written as "From>To" with their results.</summary>
public class MoveSearchTests
{
    static string[] Moves(TextBoard board, bool tapOnly = false) =>
        [.. PossibleMovesSearcher.Search(board.Core, tapOnly).Select(move => string.Join(" and ", move.Parts.Select(Text).Order())).Order()];

    static string Text(PossibleMoveData part) => part.Type switch
    {
        MoveType.Match => $"{part.From}>{part.To} match",
        MoveType.Create => $"{part.From}>{part.To} {part.SpecType}",
        MoveType.Activate => $"{part.From}>{part.To} activate",
        _ => $"{part.From}>{part.To} merge",
    };

    /// <summary>
    /// Only the named move is looked for, as a board may offer others. In the bomb case the red
    /// from cell 4 enters cell 5, where it completes a row of three (5, 6, 7) and a column of three
    /// (5, 9, 13).
    /// </summary>
    [Theory]
    [InlineData("r r g r", "3>2 match")]
    [InlineData("r g r v\nv r b g", "5>1 match")]
    [InlineData("r r g r r\nv b r y g", "7>2 MULTI")]
    [InlineData("r r g r\nv b r y", "6>2 LINEAR")]
    [InlineData("r r g\nr b r", "5>4 FLY")]
    [InlineData("g y b v\nr g r r\nv r g y\ny r v b", "4>5 BOMB")]
    // Both pieces of a swap may match.
    [InlineData("r r g v\nv g r g\ny b v y", "2>6 match and 6>2 match")]
    public void Swaps_are_listed_with_the_biggest_match_they_make(string text, string expected) =>
        Assert.Contains(expected, Moves(new TextBoard(text)));

    /// <summary>
    /// Without the cover, chain, box or amber, each row would offer the match 3&gt;2.
    /// </summary>
    [Theory]
    [InlineData("r r/cloud g r")]
    [InlineData("r r g r/chain")]
    [InlineData("r r BOX1 r")]
    [InlineData("r r/amber g r")]
    public void Covered_and_held_pieces_make_no_move(string text)
    {
        var board = new TextBoard(text);
        Assert.Empty(Moves(board));
        Assert.False(PossibleMovesSearcher.HasMoves(board.Core));
    }

    /// <summary>
    /// The fence stands between cells 2 and 3, just where the red would have to cross.
    /// </summary>
    [Fact]
    public void A_fence_keeps_pieces_apart() =>
        Assert.False(PossibleMovesSearcher.HasMoves(new TextBoard("r r g r", level => level.fences.AddRange([2, 3])).Core));

    [Fact]
    public void Specials_are_tapped_swapped_and_merged()
    {
        // Searching for taps only drops the swaps with ordinary pieces, 1>0, 2>3 and 4>3, but
        // keeps merges. A merge is listed in both directions, since the cell moved to makes a
        // difference.
        const string row = "g * - v @";
        Assert.Equal(["1>1 activate", "1>2 merge", "2>1 merge", "2>2 activate", "4>4 activate"], Moves(new TextBoard(row), tapOnly: true));
        Assert.Equal(
            ["1>0 activate", "1>1 activate", "1>2 merge", "2>1 merge", "2>2 activate", "2>3 activate", "4>3 activate", "4>4 activate"],
            Moves(new TextBoard(row)));
    }

    [Fact]
    public void A_multi_needs_a_colour_to_clear() => Assert.Empty(Moves(new TextBoard("bell @ BOX1")));
}
