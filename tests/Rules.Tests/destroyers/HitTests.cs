/*
 * Checks which neighbours a hit reaches and what it takes away. Each case plays one move on a text
 * board and compares the resulting board or the reported calls.
 */
using static tests.Blasts;

namespace tests;

/// <summary>Hits on layers, fences and neighbouring things.</summary>
public class HitTests
{
    /// <summary>
    /// Fences are pairs of cell indices: 0 and 5 are the first two cells of the left column. The
    /// swap completes r r r in the middle row; the two boxes above it without a fence lose a grade.
    /// </summary>
    [Fact]
    public void A_match_reaches_the_obstacles_beside_it_but_not_across_a_fence() =>
        new TextBoard("""
            BOX2 BOX2 BOX2 BOX2:r BOX2:g
            r    r    g    v      b
            y    b    r    y      v
            """, level => level.fences.AddRange([0, 5])).Swap((2, 2), (2, 1)).Shows("""
            BOX2 BOX1 BOX1 BOX2:r BOX2:g
            .    .    .    v      b
            y    b    g    y      v
            """);

    [Fact]
    public void A_line_breaks_the_fences_across_its_way_and_a_bomb_those_that_face_it()
    {
        // Two cells away from the special: a fence across the way, and one along it.
        static string[] Broken(string special) =>
            [.. Field($"""
                o o o o o o
                {special} o o o o o
                o o o o o o
                """, level => level.fences.AddRange([7, 8, 2, 8, 8, 14])).Tap((0, 1)).Screen.ShownBy("DestroyFence")
                .Select(call => call[..call.LastIndexOf(',')])];

        // With six columns, cell 8 is two to the right of the special. The line only crosses the
        // fence between 7 and 8, while the bomb also breaks those above and below cell 8.
        Assert.Equal(["DestroyFence(8, LEFT"], Broken("-"));
        Assert.Equal(["DestroyFence(8, LEFT", "DestroyFence(2, BOTTOM", "DestroyFence(14, TOP"], Broken("*"));
    }

    /// <summary>
    /// Chain, ice and amber shield the bell and lose one grade. Glass does not: the bell is
    /// cleared, and the glass below keeps its 2.
    /// </summary>
    [Fact]
    public void Layers_take_one_hit_each() =>
        Field("""
            - o/chain2 o/ice o/amber o/glass2
            """).Tap((0, 0)).Shows("""
            . bell/chain bell bell ./glass2
            """);
}
