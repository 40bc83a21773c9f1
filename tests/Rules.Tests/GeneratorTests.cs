/*
 * Checks which pieces a generator creates: from its script, from items at intervals, and by
 * weighted colours. Create builds a generator from these parts, and Make asks it for a series of
 * pieces and writes them as a string, one character per piece. The board supplies the goal and the
 * pieces already present, and the generated pieces are not placed on it.
 */
using match3.model;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace tests;

public class GeneratorTests
{
    /// <summary>
    /// Chip numbers hold the type from bit 5 upwards, while small numbers such as 1 to 6 are plain
    /// colours.
    /// </summary>
    const uint Ruby = (uint)ChipType.RUBY << 5;

    /// <summary>
    /// The board holds one ruby and the goal needs two, so exactly one more may be wanted.
    /// </summary>
    readonly TextBoard _board = new("""
        r g b ruby
        """, level => level.goals = [new GoalData { type = GoalData.GOAL_TYPE.RUBY, count = 2 }]);

    static GameFieldGenerator Create(uint[] weights, uint[]? chips = null, GameFieldGeneratorItemData[]? items = null, RuntimeModel? runtime = null) =>
        new(new GameFieldGeneratorData { chips = [.. chips ?? []], colorsWeights = [.. weights], generatorEntities = [.. items ?? []] }, runtime, []);

    /// <summary>
    /// Colours are written as their digit and other pieces as "R", so a run of equal colours shows
    /// up as repeated digits.
    /// </summary>
    string Make(GameFieldGenerator generator, int count) =>
        string.Concat(
            Enumerable.Range(0, count).Select(_ => generator.GetChip(_board.Core)).Select(chip => chip.type == ChipType.COLOR ? $"{chip.color}" : "R"));

    [Fact]
    public void No_colour_comes_more_than_three_times_in_a_row()
    {
        // With weights of 100 to 1, colour 1 runs into the limit of three again and again within
        // 400 pieces. Colour 2 has weight 0 and must not occur.
        var made = Make(Create([100, 0, 1]), 400);
        Assert.DoesNotContain("1111", made);
        Assert.Contains("111", made);
        Assert.DoesNotContain('2', made);
        // The limit gives way when there is no other colour to choose. Without weights, colour 1
        // is used.
        Assert.Equal("22222", Make(Create([0, 7]), 5));
        Assert.Equal("11111", Make(Create([]), 5));
    }

    [Fact]
    public void Two_colours_never_alternate_and_only_one_of_them_is_favoured()
    {
        var generator = Create([10, 10], runtime: new RuntimeModel());
        generator.AdjustDifficulty(RuntimeModel.Adjustment.HARD2);
        string made = Make(generator, 100);
        Assert.Contains("11", made);
        Assert.DoesNotContain("111", made);
        generator.AdjustDifficulty(RuntimeModel.Adjustment.HELP1);
        // Sorted by weight, since the test leaves open which of the two equal colours is doubled.
        Assert.Equal([20f, 10], generator.GetGeneratedColorsCount().Select(static entry => entry.Item2).Order().Reverse());
    }

    [Fact]
    public void The_script_comes_first_then_items_at_their_intervals()
    {
        var generator = Create([0, 0, 1], [4, 1], [new() { chip = 2, step = 4 }]);
        generator.PushChip(6);
        // The pushed 6 precedes the script 4, 1. Then the item 2 comes at every fourth place, and
        // the weights fill the gaps with 3.
        Assert.Equal("641" + "233323332", Make(generator, 12));
        Assert.False(generator.StartSequenceLeft());
    }

    [Fact]
    public void Goal_pieces_stop_when_the_board_holds_all_that_is_needed()
    {
        var item = new GameFieldGeneratorItemData { chip = Ruby, weight = 1 };
        // Three rubies come in a row because none reaches the board, which still holds one of the
        // two it needs.
        Assert.Equal("RRR", Make(Create([], items: [item]), 3));
        _board.Core.Chips[0] = new GameFieldChipData(Ruby);
        var generator = Create([0, 1], [Ruby, Ruby, 3], [item]);
        Assert.True(generator.CanGenerateChip(ChipType.RUBY));
        // The board now has both rubies, so the two in the script are skipped, the 3 after them is
        // used, and the weights give colour 2.
        Assert.Equal("3222", Make(generator, 4));
        Assert.False(generator.CanGenerateChip(ChipType.RUBY));
    }

    [Fact]
    public void Help_favours_the_two_most_frequent_colours_and_hardening_evens_them_out()
    {
        var generator = Create([10, 30, 20], runtime: new RuntimeModel());
        generator.AdjustDifficulty(RuntimeModel.Adjustment.HELP1);
        // The two heaviest colours are doubled, 30 to 60 and 20 to 40, and listed first. Hardening
        // gives each the average, (10 + 30 + 20) / 3 = 20, and OFF brings back the weights of the
        // level.
        Assert.Equal([(2u, 60f, 0), (3, 40, 0), (1, 10, 0)], generator.GetGeneratedColorsCount());
        generator.AdjustDifficulty(RuntimeModel.Adjustment.HARD2);
        Assert.Equal([(1u, 20f, 0), (2, 20, 0), (3, 20, 0)], generator.GetGeneratedColorsCount());
        generator.AdjustDifficulty(RuntimeModel.Adjustment.OFF);
        Assert.Equal([(1u, 10f, 0), (2, 30, 0), (3, 20, 0)], generator.GetGeneratedColorsCount());

        // Colour 4 joins although the level gives it no weight.
        generator.ActivateMT(false, hasFlowerPotMechanic: true);
        Assert.Equal([1u, 2, 3, 4], generator.GetGeneratedColorsCount().Select(entry => entry.color));
    }
}
