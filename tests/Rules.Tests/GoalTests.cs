/*
 * Checks how collected pieces and cells count towards the goals of a level. Board creates a small
 * board with the given goals, and the tests call its GoalsController directly, without playing a
 * move. They then read the progress from the goals and the effects from the calls that the screen
 * recorded.
 */
using match3.model;
using static match3.model.GoalData;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace tests;

public class GoalTests
{
    static TextBoard Board(params GoalData[] goals) => new("r g b", level => level.goals = [.. goals]);

    static GoalData Goal(GOAL_TYPE type, int count, uint color = 0) => new() { type = type, count = count, color = color };

    [Fact]
    public void A_goal_never_exceeds_its_count_but_reports_the_requested_number()
    {
        var goal = Goal(GOAL_TYPE.BOX, 10);
        var told = new List<int>();
        goal.ReachedChange += (value, _) => told.Add(value);
        goal.Reach(4, 0, null);
        // 4 + 8 is cut to 10, yet the listener hears 8. The third call finds the goal full and
        // reports nothing.
        goal.Reach(8, 0, null);
        goal.Reach(1, 0, null);
        Assert.Equal(10, goal.Reached);
        Assert.Equal([4, 8], told);
    }

    [Fact]
    public void The_last_goal_asks_for_the_win_once()
    {
        var board = Board(Goal(GOAL_TYPE.COLOR, 1, 2), Goal(GOAL_TYPE.COLOR, 2, 5));
        var goals = board.Core.GoalsController;
        // Collect returns whether an open goal took the pieces. The second call fails because
        // colour 5 is complete, the third because no goal asks for boxes, which the screen is told
        // instead.
        Assert.True(goals.Collect(board.Core, GOAL_TYPE.COLOR, 2, 0.5f, 5));
        Assert.False(goals.Collect(board.Core, GOAL_TYPE.COLOR, 1, 0, 5));
        Assert.False(goals.Collect(board.Core, GOAL_TYPE.BOX, 3, 0, 0));
        Assert.Equal((0, 2), (board.Reached(0), board.Reached(1)));
        Assert.Contains("AdditionalGoalAllBlockers(BOX, 3)", board.Screen.Shown);
        Assert.Empty(board.Screen.ShownBy("LevelWinInvoke"));

        // This completes the last open goal, so the win is requested now, with the delay of this
        // call.
        Assert.True(goals.Collect(board.Core, GOAL_TYPE.COLOR, 1, 0.25f, 2));
        Assert.Equal(["LevelWinInvoke(0.25)"], board.Screen.ShownBy("LevelWinInvoke"));
    }

    [Fact]
    public void A_piece_flies_from_the_special_that_it_became_part_of()
    {
        var board = Board(Goal(GOAL_TYPE.COLOR, 9, 2));
        // The piece lies at 2 and the special at 1, and the flight starts at 1. The goal counts on
        // arrival, after 0.1 + 0.72 = 0.82.
        Assert.True(board.Core.GoalsController.CollectChip(board.Core, new GameFieldChipData(2), 2, 0.1f, 1));
        Assert.Contains("ShowGoalVFX(1, COLOR, 2, 0.1, 0.72, 1, 1)", board.Screen.Shown);
        Assert.Contains("GoalReachDelay(0.82)", board.Screen.Shown);
    }

    /// <summary>
    /// The cell is given as it is before the hit. What is left of an obstacle is counted from bit 6
    /// and of a tile from bit 10, so 2 &lt;&lt; 6 and 2 &lt;&lt; 10 count for nothing yet, while 1
    /// &lt;&lt; 6 and 1 &lt;&lt; 10 do. The bits from 12 and 13 select the hard tile and the
    /// coloured box.
    /// </summary>
    [Theory]
    [InlineData(2 | 2 << 6, null)] // A box that needs another hit
    [InlineData(2 | 1 << 6, GOAL_TYPE.BOX)]
    [InlineData(2 | 1 << 6 | 3 << 13, GOAL_TYPE.COLOR_BOX)]
    [InlineData(5 | 1 << 6, GOAL_TYPE.STATUE)]
    [InlineData(1 | 2 << 10, null)]
    [InlineData(1 | 1 << 10, GOAL_TYPE.TILE)]
    [InlineData(1 | 1 << 10 | 1 << 12, GOAL_TYPE.HARD_TILE)]
    public void A_cell_counts_on_the_hit_that_ends_it(int cell, GOAL_TYPE? expected)
    {
        var types = new[] { GOAL_TYPE.BOX, GOAL_TYPE.COLOR_BOX, GOAL_TYPE.STATUE, GOAL_TYPE.TILE, GOAL_TYPE.HARD_TILE };
        // The board has all five goals at once, so a cell that counted for a wrong or a second
        // goal would show up.
        var board = Board([.. types.Select(type => Goal(type, 5))]);
        board.Core.GoalsController.CollectCell(board.Core, new GameFieldCellData((uint)cell), 0);
        Assert.Equal(expected == null ? [] : [expected.Value], board.Level.goals.Where(goal => goal.Reached > 0).Select(goal => goal.type));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_submarine_only_counts_with_its_crab(int crabs)
    {
        var board = Board(Goal(GOAL_TYPE.CRAB_IN_SUB, 5));
        // The crabs are kept in additionalData, so a submarine with 0 leaves the goal untouched.
        var submarine = new GameFieldChipData(ChipType.CRAB_IN_SUB) { additionalData = (uint)crabs };
        board.Core.GoalsController.CollectChip(board.Core, submarine, 2, 0, 1);
        Assert.Equal(crabs, board.Reached(0));
    }

    [Fact]
    public void Keys_count_for_chests_and_bags_for_popcorn()
    {
        // The two lookups must mirror each other, since the piece and its goal have different
        // names here.
        Assert.Equal((GOAL_TYPE.CHEST, ChipType.KEY),
            (GameFieldGoalsController.GetChipGoalType(ChipType.KEY), GameFieldGoalsController.GetChipTypeByGoal(GOAL_TYPE.CHEST)));
        Assert.Equal((GOAL_TYPE.POPCORN, ChipType.POPCORN_BAG),
            (GameFieldGoalsController.GetChipGoalType(ChipType.POPCORN_BAG), GameFieldGoalsController.GetChipTypeByGoal(GOAL_TYPE.POPCORN)));
        // Pieces without a goal of their own give null.
        Assert.Null(GameFieldGoalsController.GetChipGoalType(ChipType.BOMB));
        Assert.Equal(LevelData.Mechanics.POPCORN, GameFieldGoalsController.GetMechanicTypeByGoal(GOAL_TYPE.POPCORN));
    }
}
