/*
 * Checks umbrellas and popcorn machines, whose last hit changes other parts of the board. Each
 * case sets off the effect with a single swap and then counts screen calls or reached goals.
 */
using match3.model;

namespace tests;

/// <summary>Obstacles with a special effect at their end.</summary>
public class ObstacleFinaleTests
{
    [Fact]
    public void An_umbrella_recolours_the_most_frequent_colour()
    {
        var board = new TextBoard("""
            UMBRELLA:g " r b r
            "          " b r v
            g          g b v r
            v          r g b b
            """, level => level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.UMBRELLA, count = 1 }));
        // The swap makes a row of g beside the umbrella and a row of b below it. Once these are
        // gone, 5 r, 3 v and 2 b remain, so the umbrella sends five drops to the r.
        board.Swap((2, 3), (2, 2));

        Assert.Equal(5, board.Screen.ShownBy("ShowUmbrellaDropFlyEffect").Count());
        Assert.Equal(1, board.Reached(0));
        Assert.All([(0, 0), (1, 0), (0, 1), (1, 1)], cell => Assert.Equal(GameFieldCellData.TYPE.REGULAR, board.CellAt(cell)!.type));
    }

    [Fact]
    public void Umbrellas_that_open_in_a_row_recolour_into_the_same_colour()
    {
        var board = new TextBoard("""
            UMBRELLA:g " UMBRELLA:g " r b
            "          " "          " v r
            b          g b          g y v
            r          v g          y r b
            """).Swap((2, 3), (2, 2));
        // The colour is the last argument, a single character before the closing parenthesis. One
        // row of g touches both umbrellas, so they open together.
        var colors = board.Screen.ShownBy("ShowUmbrellaDestroyAnimation").Select(call => call[^2]).ToList();
        Assert.Equal(2, colors.Count);
        Assert.Single(colors.Distinct());
    }

    [Fact]
    public void A_full_popcorn_machine_fires_its_seeds()
    {
        var board = new TextBoard("""
            POPCORN_MACHINE " g           b BOX1
            "               " popcorn_bag r BOX1
            v               b r           g r
            """, level =>
        {
            level.popcornMachines[0] = [0, 1, 2];
            level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.BOX, count = 2 });
            level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.POPCORN, count = 1 });
        });
        // The swap completes r r r in the bottom row, beside the popcorn bag and the lower box.
        // The upper box is out of its reach, so a count of 2 needs the seeds.
        board.Swap((3, 1), (3, 2));

        Assert.Equal([2, 1], [board.Reached(0), board.Reached(1)]);
    }
}
