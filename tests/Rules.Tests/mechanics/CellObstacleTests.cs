/*
 * Pins down how a single hit changes a cell, depending on whether it comes from a match next to
 * the cell or from a blast through it. MatchBeside and BlastThrough put the cell under test into a
 * fixed board and play one move; the theories then compare the whole board as text. Goals and
 * zones are added through the setUp callback, and Reached(0) reads the progress of the first goal.
 */
using match3.model;
using static match3.model.GoalData;

namespace tests;

/// <summary>Effects of matches and blasts on neighbouring or hit cells.</summary>
public class CellObstacleTests
{
    /// <summary>Matches three red pieces next to the cell.</summary>
    static TextBoard MatchBeside(string cell, Action<LevelData>? setUp = null) => new TextBoard($"""
        {cell} r r g
        bell   y b r
        """, setUp).Swap((3, 1), (3, 0));

    /// <summary>Sends a line through the cell.</summary>
    static TextBoard BlastThrough(string cell, Action<LevelData>? setUp = null) => new TextBoard($"""
        - {cell} #
        """, setUp).Tap((0, 0));

    /// <summary>
    /// The match is red, so BOX1:r goes and BOX1:v stays. Cells that come out as they went in, such
    /// as STATUE2 or v/chain, do not react to a match beside them.
    /// </summary>
    [Theory]
    [InlineData("BOX2", "BOX1")]
    [InlineData("BOX1", ".")]
    [InlineData("BOX1:r", ".")]
    [InlineData("BOX1:v", "BOX1:v")]
    [InlineData("STATUE2", "STATUE2")]
    [InlineData("WATER2", "WATER1")]
    [InlineData("FLOWER_BED3", "FLOWER_BED2")]
    [InlineData("v/cloud", "v")]
    [InlineData("v/hidden", "v")]
    [InlineData("v/amber2", "v/amber")]
    [InlineData("v/chain", "v/chain")]
    [InlineData("v/ice", "v/ice")]
    [InlineData("v/glass", "v/glass")]
    [InlineData("donut3", "donut2")]
    [InlineData("ice_cream", ".")]
    [InlineData("ruby", "ruby")]
    public void A_match_hits_neighbouring_cells(string before, string after) => MatchBeside(before).Shows($"""
        {after} .      . .
        bell    y      b g
        """);

    /// <summary>
    /// One blast removes one level only: chain2 over ice becomes chain over ice. A loose piece does
    /// not shield the glass below it, so v/glass2 loses both the piece and a level, whereas a ruby
    /// takes the hit itself and leaves its glass whole.
    /// </summary>
    [Theory]
    [InlineData("BOX3", "BOX2")]
    [InlineData("BOX1:v", ".")]
    [InlineData("STATUE1", ".")]
    [InlineData("v/cloud", "v")]
    [InlineData("v/chain2/ice", "v/chain/ice")]
    [InlineData("v/amber", "v")]
    [InlineData("v/glass2", "./glass")]
    [InlineData("v/ice/glass", "v/glass")]
    [InlineData("v/hard", ".")]
    [InlineData("pendant/glass", "pendant")]
    [InlineData("ruby2", "ruby")]
    [InlineData("ruby/glass", "./glass")]
    [InlineData("CHEST", "CHEST")]
    public void A_blast_takes_the_uppermost_layer(string before, string after) => BlastThrough(before).Shows($". {after} #");

    /// <summary>
    /// The match runs over both kinds of glass, in columns 0 and 1, and only the plain one goes.
    /// </summary>
    [Fact]
    public void Hard_glass_breaks_only_in_blasts() => new TextBoard("""
        r/hard r/glass g
        v      b       r
        """).Swap((2, 1), (2, 0)).Shows("""
        ./hard .       .
        v      b       g
        """);

    [Theory]
    [InlineData(GOAL_TYPE.BOX, "BOX1")]
    [InlineData(GOAL_TYPE.COLOR_BOX, "BOX1:r")]
    [InlineData(GOAL_TYPE.CLOUD, "v/cloud")]
    [InlineData(GOAL_TYPE.HIDDEN_FIELD, "v/hidden")]
    [InlineData(GOAL_TYPE.CAMERA, "CAMERA")]
    [InlineData(GOAL_TYPE.MONKEY, "MONKEY")]
    [InlineData(GOAL_TYPE.DONUT, "donut")]
    public void What_disappears_counts_for_its_goal(GOAL_TYPE type, string cell)
    {
        var board = MatchBeside(cell, level => level.goals.Add(new GoalData { type = type, count = 2 }));
        Assert.Equal(1, board.Reached(0));
    }

    /// <summary>
    /// The match touches only the upper camera, but that fills the goal of one and the lower camera
    /// goes too. The bell then drops from row 1 to row 2.
    /// </summary>
    [Fact]
    public void Cameras_leave_together_with_the_last_picture() => new TextBoard("""
        CAMERA r r g
        bell   y b r
        CAMERA v y b
        """, level => level.goals.Add(new GoalData { type = GOAL_TYPE.CAMERA, count = 1 })).Swap((3, 1), (3, 0)).Shows("""
        .      . . .
        .      y b g
        bell   v y b
        """);

    [Fact]
    public void Flower_beds_of_a_zone_disappear_once_all_are_in_bloom()
    {
        var board = new TextBoard("""
            FLOWER_BED2 r r g
            bell        v b r
            FLOWER_BED2 y y v
            bell        b v y
            """, level =>
        {
            // The zone joins cells 0 and 8, the two beds in column 0 of a board four cells wide.
            level.zones.Add([0, 8]);
            level.goals.Add(new GoalData { type = GOAL_TYPE.FLOWER_BED, count = 2 });
        });
        // The first bed is down to level 1 and has to wait there, as the other is still at 2.
        board.Swap((3, 1), (3, 0)).Shows("""
            FLOWER_BED1 . . .
            bell        v b g
            FLOWER_BED2 y y v
            bell        b v y
            """);
        // The second match brings the other bed to level 1, and both leave in the same move and
        // count one each.
        board.Swap((3, 3), (3, 2)).Shows("""
            .    . . .
            .    . . .
            bell v b g
            bell b v v
            """);
        Assert.Equal(2, board.Reached(0));
    }
}
