/*
 * Follows obstacles and pieces whose effect reaches beyond the cell that was hit: keys open chests
 * elsewhere, pots throw flowers, machines fire seeds. The level callback adds what the text cannot
 * express, such as priorities, zones, runes and the contents of pinatas. Most hits are made
 * directly with AttackOnTap on a cell index, counted row by row, inside Play, which carries the
 * consequences through before the result is read.
 */
using match3.model;
using static match3.model.GameFieldChipData;
using static match3.model.GoalData;

namespace tests;

/// <summary>Pieces that are collected, and what remains of them.</summary>
public class CollectibleTests
{
    static void AddGoal(LevelData level, GOAL_TYPE type, int count = 1, uint color = 0) =>
        level.goals.Add(new GoalData { type = type, count = count, color = color });

    [Fact]
    public void Keys_open_the_chests_in_the_order_of_the_level()
    {
        var board = new TextBoard("""
            CHEST CHEST CHEST/cloud
            key   key   bell
            """, level =>
        {
            // With these values the chest in cell 1 opens before the one in cell 0, although cell
            // 0 comes first on the board. The clouded chest stays shut.
            level.chestPriorities.AddRange([0, 5]);
            AddGoal(level, GOAL_TYPE.CHEST, 2);
        });
        board.Core.AttackOnTap(3);
        board.Play(() => { }).Shows("""
            CHEST . CHEST/cloud
            .     key bell
            """);
        board.Core.AttackOnTap(4);
        board.Play(() => { }).Shows("""
            . . CHEST/cloud
            . . bell
            """);
        Assert.Equal(2, board.Reached(0));
    }

    [Fact]
    public void Every_third_hit_makes_a_pot_throw_three_flowers()
    {
        var board = new TextBoard("""
            FLOWER_POT # v b g
            #          # b g v
            """, level =>
        {
            AddGoal(level, GOAL_TYPE.COLOR, 4, FLOWER_COLOR);
            level.flowerpotZones.AddRange([2, 3]);
        });
        // The count is read before each hit, so the loop also proves that the first two hits throw
        // nothing.
        for (int hit = 1; hit <= 3; hit++)
        {
            Assert.Equal(0, board.Core.Flowerpots.CountFlowers());
            board.Play(() => board.Core.AttackOnTap(0));
        }
        Assert.Equal(3, board.Core.Flowerpots.CountFlowers());
        // Cells 2 and 3, the ones listed as the zone, hold flowers now; where the third one landed
        // is left open.
        Assert.StartsWith("FLOWER_POT3 # p p ", board.ToString());
    }

    [Fact]
    public void A_rune_is_collected_once_all_its_glass_is_gone()
    {
        var board = new TextBoard("v/glass\nb/glass", level =>
        {
            // The rune is two cells high and lies under both glasses, so the first hit uncovers
            // just half of it and the goal stays at 0.
            level.runes.Add((uint)GameFieldRuneData.RUNE_TYPE.rune_1x2);
            AddGoal(level, GOAL_TYPE.RUNE);
        });
        board.Play(() => board.Core.AttackOnTap(0));
        Assert.Equal(0, board.Reached(0));
        board.Play(() => board.Core.AttackOnTap(1));
        Assert.Equal(1, board.Reached(0));
        Assert.Equal(["ShowRuneGoalVFX(0, -64, rune_1x2, 0, 1.5)"], board.Screen.ShownBy("ShowRuneGoalVFX"));
        Assert.False(board.Core.HasRuneAt(1));
    }

    [Fact]
    public void A_floater_drifts_to_the_deepest_water_and_is_collected_on_the_last()
    {
        var board = new TextBoard("""
            WATER1 WATER1 WATER2
            #      WATER1 #
            """, level =>
        {
            level.chips[1] = new GameFieldChipData(TYPE.FLOATER).GetData();
            AddGoal(level, GOAL_TYPE.FLOATER);
        });
        // Once cell 1 is dry the floater can go to cell 0, 2 or 4, and it picks cell 2 with
        // WATER2.
        board.Play(() => board.Core.AttackOnTap(1));
        Assert.Equal(TYPE.FLOATER, board.ChipAt((2, 0))?.type);
        // Two hits use up WATER2. Cells 0 and 4 still hold water then, but they border only on the
        // dry cell 1, and the floater is collected.
        board.Play(() => board.Core.AttackOnTap(2));
        board.Play(() => board.Core.AttackOnTap(2));
        Assert.Equal((null, 1), (board.ChipAt((2, 0)), board.Reached(0)));
    }

    [Theory]
    [InlineData(0, "*")]
    [InlineData(1, "-")]
    [InlineData(2, "|")]
    [InlineData(3, "@")]
    [InlineData(4, "^")]
    public void A_pinata_leaves_a_special_of_its_set(int content, string special)
    {
        // The first number equals the colour of the pinata and so ties the set to it; the other
        // five stand for the specials in the order of the test data. Content 2 gives 7, 0, 0, 1,
        // 0, 0 and leaves a vertical line.
        uint[] set = [7, 0, 0, 0, 0, 0];
        set[content + 1] = 1;
        new TextBoard("pinata r r g\nbell y b r", level =>
        {
            level.chips[0] = new GameFieldChipData(TYPE.PINATA) { color = 7, grade = 1 }.GetData();
            level.pinataSets.Add([.. set]);
        }).Swap((3, 1), (3, 0)).Shows($"{special} . . .\nbell y b g");
    }

    [Fact]
    public void A_full_popcorn_machine_fires_at_what_the_goals_need()
    {
        var board = new TextBoard("""
            POPCORN_MACHINE " popcorn_bag POPCORN_MACHINE "
            "               " popcorn_bag "               "
            bell bell bell bell bell
            """, level =>
        {
            level.popcornMachines[0] = [2, 1, 1];
            level.popcornMachines[3] = [1, 1, 1];
            AddGoal(level, GOAL_TYPE.POPCORN, 2);
        });
        // The machines differ in their first number only, and the one with 1 is the target before
        // the one with 2.
        Assert.Equal(3, board.Core.TargetPopcornMachineIndex);
        board.Play(() => board.Core.AttackOnTap(7));
        // Its seed hits the other bag, which fills the other machine.
        Assert.Equal((-1, 2), (board.Core.TargetPopcornMachineIndex, board.Reached(0)));
    }

    [Fact]
    public void Oysters_open_and_close_after_each_move()
    {
        var board = new TextBoard("""
            oyster2 r r g
            bell    y b r
            oyster  v y b
            """, level => level.MovesCount = 3);
        // The lower oyster is two rows away from the match and changes as well, so it is the move
        // that turns it and not a hit.
        board.Swap((3, 1), (3, 0)).Shows("""
            oyster  . . .
            bell    y b g
            oyster2 v y b
            """);
    }
}
