/*
 * Checks how the level adjusts its difficulty by comparing the value left in the goals with a
 * planned curve. Play builds a board, sets the curve or a preset, and makes one move, after which
 * the tests read the adjustment from the core.
 */
using match3.model;
using static match3.model.RuntimeModel;

namespace tests;

public class DifficultyHelpTests
{
    /// <summary>Plays on a board with two boxes, of which the first move breaks one, so that half of its value is left.</summary>
    static TextBoard Play(List<int> curve, int preset = 0)
    {
        var tuning = new Match3Levels
        {
            Runtime = new RuntimeModel { AdjustmentPresets = [[30, -1, 100, 1]] },
            Mechanics = new Match3Mechanics { Weights = new() { [LevelData.Mechanics.BOX] = [1] } },
        };
        // The swap makes r r r beside the left box, while g lands beside the right one, which
        // stays. One of two boxes is left, so 50 of 100.
        return new TextBoard("BOX1 r r g r BOX1", level =>
        {
            level.runtime = curve;
            level.runtimeCurve = preset;
            level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.BOX, count = 2 });
        }, tuning).Swap((4, 0), (3, 0));
    }

    /// <summary>
    /// With 50 left, a plan of 44 means the player is 6 behind and gets HELP2, 3 behind gives
    /// HELP1, and being ahead by the same steps gives HARD1 and HARD2.
    /// </summary>
    [Theory]
    [InlineData(44, Adjustment.HELP2)]
    [InlineData(47, Adjustment.HELP1)]
    [InlineData(50, Adjustment.OFF)]
    [InlineData(53, Adjustment.HARD1)]
    [InlineData(56, Adjustment.HARD2)]
    public void The_board_helps_players_who_are_behind_the_plan(int planned, Adjustment expected) =>
        Assert.Equal(expected, Play([100, planned]).Core.GetRuntimeAdjustment());

    /// <summary>
    /// The level has no curve of its own here, so the preset decides.
    /// </summary>
    [Fact]
    public void A_shared_curve_goes_by_the_moves_spent() => Assert.Equal(Adjustment.HELP1, Play([], preset: 1).Core.GetRuntimeAdjustment());

    [Fact]
    public void Help_from_outside_stays()
    {
        var board = Play([100, 56]);
        // The curve alone would give HARD2 at 56, but an adjustment set from outside switches the
        // curve off until ClearRuntime.
        board.Core.SetRuntimeAdjustment(Adjustment.HELP2, "help");
        Assert.False(board.Core.IsRuntimeActiveOnLevel());
        board.Swap((0, 0), (0, 0));
        Assert.Equal(Adjustment.HELP2, board.Core.GetRuntimeAdjustment());
        board.Core.ClearRuntime();
        Assert.Equal(Adjustment.OFF, board.Core.GetRuntimeAdjustment());
    }
}
