namespace tests;

/// <summary>The matches of a swap, and the special that each shape creates.</summary>
public class MatchTests
{
    [Theory]
    // Three create nothing.
    [InlineData(2, 1, 2, 0, """
        r r g v
        y b r b
        """, """
        . . . v
        y b g b
        """)]
    // A horizontal row of four creates a special for the column, and vice versa.
    [InlineData(2, 1, 2, 0, """
        r r g r
        y b r b
        """, """
        . . | .
        y b g b
        """)]
    [InlineData(1, 1, 0, 1, """
        r y
        g r
        r b
        r y
        """, """
        . .
        . g
        y b
        - y
        """)]
    [InlineData(2, 0, 1, 0, """
        r g r
        r r b
        b y v
        """, """
        . . g
        . ^ b
        b y v
        """)]
    [InlineData(0, 0, 1, 0, """
        r g r r
        b r y v
        v r b y
        """, """
        . . . .
        b g y v
        v * b y
        """)]
    [InlineData(0, 1, 1, 1, """
        b r g y
        r g r r
        v r y b
        """, """
        . . . .
        g b g y
        v * y b
        """)]
    [InlineData(2, 1, 2, 0, """
        r r g r r
        y b r b y
        """, """
        . . @ . .
        y b g b y
        """)]
    public void Shapes_make_specials(int fromX, int fromY, int toX, int toY, string before, string after) =>
        new TextBoard(before).Swap((fromX, fromY), (toX, toY)).Shows(after);
}
