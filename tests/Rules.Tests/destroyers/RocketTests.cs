/*
 * Checks where rockets fly, what they clear at their start and target, and which flight calls the
 * screen gets. Blasts supplies boards full of bells and compares the cleared cells, while the
 * grade of a box shows how often it was hit. WithBoxGoal makes the box worth flying to.
 */
using match3.model;
using static tests.Blasts;

namespace tests;

/// <summary>Targets and effects of rockets, which fly to the box.</summary>
public class RocketTests
{
    /// <summary>
    /// One box cannot fulfil a count of 9, so the goal stays open during the whole move.
    /// </summary>
    static void WithBoxGoal(LevelData level) => level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.BOX, count = 9 });

    [Theory]
    [InlineData("o ^", """
        o o o o o o x o o
        o o o o o x x x o
        o o o o o o x o o
        o o o o o o o o o
        o o o o o o o o o
        """, 3)]
    [InlineData("^ ^", """
        o o o o o o x o o
        o o o o o x x x o
        o o o o o o x o o
        o o o o o o o o o
        o o o o o o o o o
        """, 1)]
    public void Rockets_hit_what_is_worth_most(string pair, string cleared, int boxLeft)
    {
        var board = Field($"""
            o o o o o o o o o
            o o o o o {pair} o o
            o o o o o o o o o
            o o o o o o o o o
            o BOX4 o o o o o o o
            """, WithBoxGoal);
        // A single rocket is tapped and hits the box once, 4 - 1 = 3. Two rockets are swapped and
        // hit it three times, 4 - 3 = 1.
        if (pair[0] == 'o') board.Tap((6, 1));
        else board.Swap((5, 1), (6, 1));
        Clears(cleared, board);
        Assert.Equal(boxLeft, (int)board.CellAt((1, 4))!.grade);
    }

    /// <summary>
    /// The cross around (6, 1) is cleared at the start, and the partner's blast follows at the box
    /// in (1, 4). The box itself stays an o, because only cleared pieces are marked.
    /// </summary>
    [Theory]
    [InlineData("*", """
        o o o o o o x o o
        o o o o o x x x o
        x x x x o o x o o
        x x x x o o o o o
        x o x x o o o o o
        """)]
    [InlineData("-", """
        o o o o o o x o o
        o o o o o x x x o
        o o o o o o x o o
        o o o o o o o o o
        x o x x x x x x x
        """)]
    [InlineData("|", """
        o x o o o o x o o
        o x o o o x x x o
        o x o o o o x o o
        o x o o o o o o o
        o o o o o o o o o
        """)]
    public void A_rocket_carries_its_partner(string partner, string cleared) =>
        Clears(cleared, Field($"""
            o o o o o o o o o
            o o o o o {partner} ^ o o
            o o o o o o o o o
            o o o o o o o o o
            o BOX1 o o o o o o o
            """, WithBoxGoal).Swap((5, 1), (6, 1)));

    [Fact]
    public void A_line_lands_even_on_a_board_with_nothing_left_to_hit()
    {
        var board = new TextBoard("""
            # # # #
            # - ^ #
            # # # #
            """).Swap((1, 1), (2, 1));
        // The board has no cells but the two of the specials, so there is no target left, and the
        // flight must still end.
        Assert.Single(board.Screen.ShownBy("LandPropeller"));
    }

    [Fact]
    public void A_rocket_rises_flies_and_lands_once()
    {
        var board = Field("""
            o o o o o o o o o
            o o o o o o ^ o o
            o BOX1 o o o o o o o
            """, WithBoxGoal).Tap((6, 1));

        Assert.Single(board.Screen.ShownBy("LaunchPropeller"));
        Assert.Single(board.Screen.ShownBy("LandPropeller"));
        // The first 14 characters are the name and its opening parenthesis. What remains are
        // numbers separated by commas.
        var moves = board.Screen.ShownBy("MovePropeller").Select(call => call[14..^1].Split(", ").Select(float.Parse).ToArray()).ToList();
        // Flight time, position and height of each report.
        Assert.InRange(moves[^1][1], 0.5f, 1.5f);
        Assert.Equal(1, moves.Max(move => move[8]));
        // The last report must be within 0.3 cells of the box in (1, 2), adding the distances in
        // both directions.
        Assert.InRange(MathF.Abs(moves[^1][2] - 1) + MathF.Abs(moves[^1][3] - 2), 0, 0.3f);
    }
}
