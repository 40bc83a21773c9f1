/*
 * Wears down obstacles that fill two by two cells, drawn with a quote mark for each quarter that
 * has nothing of its own to show. Shoot repeats direct hits until the obstacle is gone and reports
 * the board, the goal progress and the number of hits. The other tests check what an obstacle does
 * while it is hit or when it is finished, such as throwing pendants or clearing the board.
 */
using match3.model;
using static match3.model.GoalData;
using BoosterType = model.content.boosters.TYPE;

namespace tests;

/// <summary>Obstacles of two by two cells, whose upper row is hit by several lines.</summary>
public class LargeObstacleTests
{
    static (string board, int reached, int hits) Shoot(string upper, string lower, GOAL_TYPE goal)
    {
        var board = new TextBoard($"""
            {upper} #
            {lower} #
            """, level => level.goals.Add(new GoalData { type = goal, count = 9 }));
        var hits = 0;
        // The loop ends when the upper left cell is no longer part of a large obstacle. The limit
        // of 20 makes a test fail instead of running forever if the hits have no effect.
        while (board.CellAt((0, 0))!.Is2By2 && hits < 20)
        {
            board.Play(() => board.Core.AttackOnTap(1));
            hits++;
        }
        return (board.ToString(), board.Reached(0), hits);
    }

    /// <summary>
    /// Hits and goal progress differ: a cake needs ten hits but yields nine, and a safe takes six
    /// without adding to this goal.
    /// </summary>
    [Theory]
    [InlineData(GOAL_TYPE.CAKE, "CAKE", 10, 9)]
    [InlineData(GOAL_TYPE.FRIDGE, "FRIDGE", 4, 2)]
    [InlineData(GOAL_TYPE.BONUS, "SAFE", 6, 0)]
    public void Hits_wear_an_obstacle_down(GOAL_TYPE goal, string obstacle, int hits, int reached) =>
        Assert.Equal((". . #\n. . #", reached, hits), Shoot($"{obstacle} \"", "\" \"", goal));

    [Fact]
    public void Blasts_take_the_bottles_of_a_minibar_from_the_last() =>
        Assert.Equal((". . #\n. . #", 3, 3), Shoot("MINIBAR:r MINIBAR:v", "MINIBAR:r MINIBAR", GOAL_TYPE.MINIBAR));

    /// <summary>
    /// The match touches the quarter holding v, yet the red bottle at the lower left is taken, so
    /// the bottle need not lie next to the match. One match takes one bottle, and the other red
    /// stays.
    /// </summary>
    [Fact]
    public void A_match_takes_a_bottle_of_its_colour() => new TextBoard("""
        MINIBAR:r MINIBAR:v r r g
        MINIBAR:r MINIBAR:b y b r
        """).Swap((4, 1), (4, 0)).Shows("""
        MINIBAR:r MINIBAR:v . . .
        "         MINIBAR:b y b g
        """);

    [Fact]
    public void A_pendant_box_throws_three_pendants_onto_pieces()
    {
        var board = new TextBoard("""
            PENDANT_BOX " # b  g .
            "           " # v  y b
            """);
        // Five coloured pieces are there at first. Three make way for pendants, which leaves the
        // two counted below; colour 0 stands for any colour.
        for (int i = 0; i < 4; i++) board.Play(() => board.Core.AttackOnTap(0));
        Assert.Equal(3, board.Core.CountFieldChips(GameFieldChipData.TYPE.PENDANT, 0, true));
        Assert.Equal(2, board.Core.CountFieldChips(GameFieldChipData.TYPE.COLOR, 0, true));
    }

    [Fact]
    public void Pendants_without_a_place_wait_until_there_is_one()
    {
        var board = new TextBoard("""
            PENDANT_BOX " # bell
            "           " # bell
            """);
        // There is no coloured piece to land on, only bells, and still none of the three pendants
        // may be lost.
        for (int i = 0; i < 4; i++) board.Play(() => board.Core.AttackOnTap(0));
        Assert.Equal(3, board.Core.CountFieldChips(GameFieldChipData.TYPE.PENDANT, 0, true));
    }

    [Fact]
    public void An_empty_tyr_hits_the_whole_board()
    {
        var board = new TextBoard("""
            TYR:rv TYR:r r r g
            "      TYR   v y r
            bell   b     y v y
            """, level => level.goals.Add(new GoalData { type = GOAL_TYPE.TYR, count = 1 }));
        board.Swap((4, 1), (4, 0));
        // The upper left quarter holds two colours, one in color and the next in additionalData.
        // The match takes the red and leaves v, which is 3.
        Assert.Equal((0u, 3u), (board.CellAt((0, 0))!.color, board.CellAt((0, 0))!.additionalData));
        board.Play(() => board.Core.AttackOnTap(0));
        board.Play(() => board.Core.AttackOnTap(0)).Shows("""
            . . . . .
            . . . . .
            . . . . .
            """);
        Assert.Equal(1, board.Reached(0));
    }

    [Fact]
    public void An_umbrella_opens_over_the_pieces_of_one_colour()
    {
        var board = new TextBoard("""
            UMBRELLA:r UMBRELLA r r g
            "          "        v y r
            bell       b        v b v
            """, level => level.goals.Add(new GoalData { type = GOAL_TYPE.UMBRELLA, count = 1 }));
        board.Swap((4, 1), (4, 0));
        // After the red match there are three v, two b, one g and one y. Colour 3 is v, and none
        // of its pieces is counted any more.
        Assert.Equal(0, board.Core.CountFieldChips(GameFieldChipData.TYPE.COLOR, 3, true));
        Assert.Equal(1, board.Reached(0));
    }

    [Fact]
    public void Pendants_without_a_place_do_not_take_that_of_a_new_special()
    {
        // All pieces are green, so that the first four make a rocket at once.
        var board = new TextBoard("""
            PENDANT_BOX/gen "/gen
            " "
            """, level => level.colorsWeights = [1]);
        // The four cells of the box are the whole board, so pendants and new pieces compete for
        // the same room.
        for (int hit = 0; hit < 4; hit++) board.Play(() => board.Core.TryUseBooster(0, BoosterType.BOOSTER_1));
        Assert.NotEmpty(board.Screen.ShownBy("ShowCreateSpecChipVFX"));
    }
}
