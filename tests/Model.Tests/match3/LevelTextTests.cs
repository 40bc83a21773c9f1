/*
 * Checks the compiler that turns a level drawn as text into the JSON of a level file. Read
 * compiles a text, requires that there are no mistakes and passes the JSON to LevelFile.Read, so
 * each drawing must also meet the rules for stored levels. Sample is shared: one test compares its
 * result member by member, and another replaces one piece of it at a time and expects a mistake
 * with its line. Changing Sample therefore affects the expected cells as well as the expected line
 * numbers.
 */
using match3.model;

namespace tests;

public class LevelTextTests
{
    const string Sample = """
        // A level with all settings in addition to the board.
        moves 20
        difficulty very hard
        colors ggrb
        goals BOX all, r 30, RUNE all
        drops donut3 every 8 most 2 at b
        pinatas ***^
        towels c2 2
        mats a3-b3 b 5
        runes a2 2x1
        fences below b1-c1, right a1
        popcorn d2 bags 4 bombs 6

        B = BOX2/glass
        M = POPCORN_MACHINE

        board
          # . g pinata4 .
          . B . M       "
          . . . "       "
          . . . .       B

        ice
          . 2 . . .
          . . . . .
          . . . . .
          . . . . .

        coming
          . . r . .
          . b g . .

        tutorial
          swap b1-c1 light b1-c3 text tutor_swap bubble 0 -150
          panel goalsPanel
          choose BOOSTER_1
          use b2
        """;

    static LevelData Read(string text)
    {
        var (json, mistakes) = LevelText.Compile(text);
        // Checked before the JSON is used, so that a failure shows the mistakes and not an error
        // about the text.
        Assert.Empty(mistakes);
        return LevelFile.Read(json, "12");
    }

    [Fact]
    public void A_drawing_becomes_a_level()
    {
        var level = Read(Sample);
        Assert.Equal((5, 4, 20, 2), (level.fieldWidth, level.fieldHeight, level.OriginMovesCount, level.difficult));
        // Each letter adds one to the weight of its colour: g is colour 1, r is 2 and b is 5, so
        // ggrb gives 2, 1 and 1 at positions 0, 1 and 4.
        Assert.Equal([2u, 1, 0, 0, 1, 0], level.colorsWeights);
        // The word all is replaced by the number on the board: two boxes, at b2 and e4, and one
        // rune.
        Assert.Equal([(GoalData.GOAL_TYPE.BOX, 2, 0u), (GoalData.GOAL_TYPE.COLOR, 30, 2u), (GoalData.GOAL_TYPE.RUNE, 1, 0u)],
            level.goals.Select(goal => (goal.type, goal.count, goal.color)));
        // The hole at a1 moves the generator of the first column down to a2, which is cell 5.
        // Sorting by the remainder of 5 puts the generators in the order of their columns.
        Assert.Equal([5, 1, 2, 3, 4], level.generatorsData.OrderBy(generator => generator.index % 5).Select(generator => generator.index));

        var column = level.generatorsData.Single(generator => generator.index == 1);
        Assert.Equal([5u], column.chips.Select(GameFieldChipData.GetColor));
        Assert.Equal((8, 2), (Assert.Single(column.generatorEntities).step, column.generatorEntities[0].max));
        // The lowest row under coming falls first: column c has r above g, which gives colour 1
        // and then 2.
        Assert.Equal([1u, 2], level.generatorsData.Single(generator => generator.index == 2).chips.Select(GameFieldChipData.GetColor));

        Assert.Equal(2, GameFieldChipData.GetIce(level.chips[1]));
        Assert.Equal((2u, 1u), (GameFieldCellData.GetGrade(level.cells[6]), GameFieldCellData.GetGlassCounter(level.cells[6])));
        Assert.Equal([7, 2], level.towels);
        Assert.Equal([10, 11, 5, 5], level.mats);
        // Pairs of neighbouring cells: below b1-c1 gives 1 and 6, then 2 and 7, and right a1 gives
        // 0 and 1.
        Assert.Equal([1, 6, 2, 7, 0, 1], level.fences);
        Assert.Equal([0u, 4, 6], level.popcornMachines[8]);
        // The marks are counted by kind: three stars at position 1 and one caret at position 5.
        Assert.Equal([0u, 3, 0, 0, 0, 1], Assert.Single(level.pinataSets));
        Assert.Equal((uint)GameFieldRuneData.RUNE_TYPE.rune_2x1, level.runes[5]);

        var steps = level.tutorial!.steps.Where(step => !step.system).ToArray();
        Assert.Equal((1, 2, "tutor_swap", -150f), (steps[0].swipeFrom, steps[0].swipeTo, steps[0].bubbleLocaleId, steps[0].bubblePosition.Y));
        // A range spans a rectangle: b1-c3 is two columns by three rows, thus six cells.
        Assert.Equal([1, 2, 6, 7, 11, 12], steps[0].highlightedIndexes!.Order());
        Assert.Equal(("goalsPanel", true, 1, 6), (steps[1].target, steps[1].helper, (int)steps[2].boosterId, steps[3].boosterIndexes![0]));
    }

    [Fact]
    public void A_daily_level_can_have_an_endless_goal()
    {
        var level = Read("kind daily\nmoves 3\ncolors grb\ngoals COFFEE endless\n\nboard\n  . . .\n  . coffee .\n  . . .");
        Assert.True(level is { isDaily: true, isBonus: true });
    }

    [Fact]
    public void A_level_can_define_beds_chests_landing_places_and_helpful_colours()
    {
        var level = Read("""
            moves 20
            colors grb
            colors rr at b c
            helps bg
            curve 1
            plan 100 90 75
            goals PINATA all
            drops bonus weight 2
            pinatas *, ^^-
            beds a2-b2, a3 c3
            chests d3, d2
            landing pendants a1 b1, flowers c1
            closed a4-b4

            F = FLOWER_BED2

            board
              . . . pinata2:2
              F F . CHEST
              F . F CHEST
              . . . CHEST
            """);
        Assert.Equal([1u, 1, 0, 0, 1, 0], level.colorsWeights);
        // Columns b and c have their own colours, two parts red, so their weight for green is 0.
        // The columns a and d keep the 1 of the level.
        Assert.Equal([1u, 0, 0, 1], level.generatorsData.OrderBy(generator => generator.index).Select(generator => generator.colorsWeights[0]));
        Assert.All(level.generatorsData, generator => Assert.Equal((2, 0), (generator.generatorEntities[0].weight, generator.generatorEntities[0].step)));
        Assert.Equal([5u, 1], level.runtimeColors);
        Assert.Equal((1, "100 90 75"), (level.runtimeCurve, string.Join(' ', level.runtime)));
        Assert.Equal([[0u, 1, 0, 0, 0, 0], [1u, 0, 1, 0, 0, 2]], level.pinataSets);
        // The number after the colon chooses a set counted from one, while the piece stores it
        // from zero: pinata2:2 uses the second set and holds 1.
        Assert.Equal(1u, GameFieldChipData.GetColor(level.chips[3]));
        Assert.Equal([[4, 5], [8, 10]], level.zones);
        // Each chest is followed by its priority, and the one named first has the lowest number:
        // d3 is cell 11 with -2, d2 is cell 7 with -1. The chest at d4 is not named and has no
        // entry.
        Assert.Equal([11, -2, 7, -1], level.chestPriorities);
        Assert.Equal("0 1 | 2 | 12 13",
            $"{string.Join(' ', level.boxPendantZones)} | {string.Join(' ', level.flowerpotZones)} | {string.Join(' ', level.start_booster_indexes)}");
    }

    [Theory]
    [InlineData("moves 20", "moves many", 2, "'many' is not a number")]
    [InlineData("moves 20", "move 20", 2, "'move' is not a known key")]
    [InlineData("difficulty very hard", "difficulty evil", 3, "ordinary, hard or very hard, not 'evil'")]
    [InlineData("difficulty very hard", "kind nightly", 3, "bonus or daily, not 'nightly'")]
    [InlineData("colors ggrb", "colors ggx", 4, "there is no colour 'x'")]
    [InlineData("BOX all", "BOXES all", 5, "there is no goal 'BOXES'")]
    [InlineData("BOX all", "BOX 3", 5, "goal 1, BOX: the level only has 2 of 3")]
    [InlineData("r 30", "r all", 0, "the supply of COLOR is unlimited")]
    [InlineData("every 8 most 2", "most 2", 6, "donut3 needs a frequency")]
    [InlineData("pinata4 .", "pinata4:2 .", 18, "d1: the pinata's set 1 is missing")]
    [InlineData("pinata4 .", "coconut2:2 .", 18, "d1: only pinatas have kinds")]
    [InlineData("pinata4 .", "coconut3 .", 18, "d1: coconut has a grade of 2 at most")]
    [InlineData("pinata4 .", "pinata5 .", 18, "d1: pinata has a grade of 4 at most")]
    [InlineData("towels c2 2", "towels c2 4", 19, "c2: a towel of 4 cells leaves the board")]
    [InlineData("towels c2 2", "towels c2", 8, "'towels' needs 2 words, not 'c2'")]
    [InlineData("towels c2 2", "towels f2 2", 8, "f2 is outside the board")]
    [InlineData("runes a2 2x1", "runes a2 2x9", 10, "there is no rune of 2x9")]
    [InlineData(". B . M ", ". X . M ", 19, "b2: there is no obstacle 'X'")]
    [InlineData(". B . M ", ". B M ", 19, "the row has 4 cells, the board 5")]
    [InlineData("  . . . .       B\n", "  . . . .       M\n", 21, "e4: the POPCORN_MACHINE leaves the board")]
    [InlineData("  . 2 . . .\n", "  2 2 . . .\n", 18, "a1: a hole has no layers")]
    [InlineData("  . 2 . . .\n", "", 23, "'ice' has 3 rows, the board 4")]
    [InlineData("swap b1-c1", "drag b1-c1", 34, "a step is one of")]
    [InlineData("panel goalsPanel", "panel goalsPanel new BOX", 35, "there is no special 'BOX'")]
    public void Mistakes_are_reported_with_their_line(string correct, string wrong, int line, string text)
    {
        // Replace does nothing if the text is not found, and the case would then test the sound
        // sample. Cases that contain a line break also need plain line feeds in this source, since
        // the sample takes its line ends from here.
        Assert.Contains(correct, Sample);
        var (json, mistakes) = LevelText.Compile(Sample.Replace(correct, wrong));
        // A single mistake is enough to leave the JSON empty. Further mistakes may follow the
        // first, which alone is compared.
        Assert.Equal("", json);
        Assert.Equal(line, mistakes[0].line);
        Assert.Contains(text, mistakes[0].text);
    }
}
