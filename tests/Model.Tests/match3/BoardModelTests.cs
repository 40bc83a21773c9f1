/*
 * Checks the rules of the match-3 board without running a game: the bit codes of cells and pieces,
 * falling, fences, runes, positions, and the tuning of help and level weights. Most tests call one
 * calculation with fixed numbers and compare the exact result, so a changed constant or formula
 * shows up here. Cells are numbered row by row from 0, which is why a cell below has an index
 * larger by the width of the board. The position test depends on static state: InitLevel has to
 * set the board size before any conversion.
 */
using System.Numerics;
using match3.model;
using MessagePack;
using model.config;
using static match3.model.RuntimeModel;
using Direction = match3.model.GameFieldGeometricUtil.Direction;

namespace tests.match3;

public class BoardModelTests
{
    [Fact]
    public void Cell_codes_carry_every_field()
    {
        // An umbrella of grade 5 with glass, colours and all overlays.
        const uint code = 18 | 1 << 5 | 5 << 6 | 2 << 10 | 1 << 12 | 6 << 13 | 3 << 16 | 0xF0000000;
        // The shifts above give the layout: the type lies below bit 5, the generator flag at 5,
        // the grade from 6, glass from 10, hard glass at 12, colour from 13 and additional data
        // from 16. The top four bits are the overlays, which GetData(false) leaves out. Zone and
        // base index are not part of the code and begin at -1.
        var cell = new GameFieldCellData(code);
        Assert.True(cell is { is_generator: true, grade: 5, glassCounter: 2, isHardGlass: true, color: 6, additionalData: 3 });
        Assert.True(cell is { exit: true, hasCarpet: true, inHiddenField: true, inCloud: true, zone: -1, baseIndex: -1 });
        Assert.Equal((code, code & 0x0FFFFFFF), (cell.GetData(true), cell.GetData(false)));
    }

    [Theory]
    [InlineData(0x00000001, 0x00008001)] // A green piece has grade 1 by default
    [InlineData(5 << 5, 5 << 5)] // A pendant does not
    [InlineData(11 << 5 | 3 << 15 | 1 << 12 | 1 << 14 | 5 << 23 | 7 << 27 | 2 << 21 | 1 << 20, null)]
    public void Piece_codes_survive_conversion(int level, int? full)
    {
        // GetData encodes the present state, GetOriginData gives back the code of the level. For 1
        // the default grade is added at bit 15: 1 | 1 << 15 = 0x8001. A null in the data means
        // that both codes are equal.
        var chip = new GameFieldChipData((uint)level);
        Assert.Equal(((uint)(full ?? level), (uint)level), (chip.GetData(), chip.GetOriginData()));
    }

    [Fact]
    public void Protection_takes_the_hit_for_a_piece_that_cannot_be_damaged()
    {
        // The oyster itself can't be damaged, so a hit counts only as long as there is ice to take
        // it.
        var oyster = new GameFieldChipData(GameFieldChipData.TYPE.OYSTER) { grade = 2, ice = 1 };
        Assert.True(oyster is { CanDamage: true, CanDamageChip: false, TotalGrade: 2 });
        oyster.ice = 0;
        Assert.False(oyster.CanDamage);
    }

    [Fact]
    public void A_copy_of_a_piece_is_at_rest()
    {
        // Having a fall step is what makes a piece falling and keeps it out of matches. A copy
        // loses the step and the piece to be generated, but keeps its colour and set.
        var chip = new GameFieldChipData(1) { fallStep = new GameFieldFall.Step(), generateChip = new GameFieldChipData(2), pinataSet = 4 };
        Assert.True(chip is { IsFalling: true, CanMatch: false, Fallable: true });
        Assert.True(chip.Clone() is { IsFalling: false, generateChip: null, pinataSet: 4, color: 1 });
    }

    [Fact]
    public void A_falling_piece_accelerates_up_to_the_limit()
    {
        var fall = new GameFieldFall(new Match3Levels.FallSettings());
        GameFieldFall.Step? step = null;
        // Each step starts from the one before, which the lambda stores in the outer variable;
        // ToList runs the chain once and in order. A target 9 higher on a board 9 wide is the cell
        // straight below. End times add up: the second cell takes 0.2114 - 0.1313 = 0.0801, which
        // is one cell at a mean speed of about 12.5.
        var steps = Enumerable.Range(0, 12).Select(row => step = fall.CalculateNextStep(step, row * 9, row * 9 + 9, 9)).Select(next => next!.Value).ToList();
        Assert.Equal((0.1313f, 10.64f, 0.2114f, 14.32f),
            (Round(steps[0].EndTime, 4), Round(steps[0].EndSpeed, 2), Round(steps[1].EndTime, 4), Round(steps[1].EndSpeed, 2)));
        // Twelve cells are enough to reach the limit of 30, after which the speed is constant and
        // the acceleration 0.
        Assert.Equal((30, 0), (steps[^1].EndSpeed, steps[^1].Acceleration));
        Assert.All(steps, each => Assert.Equal(1, GameFieldFall.GetStepPosition(each, each.EndTime), 3));
    }

    [Fact]
    public void A_turn_converts_only_the_speed_above_the_threshold()
    {
        var fall = new GameFieldFall(new Match3Levels.FallSettings { DiagonalEnterSpeedConversion = 0.5f, SpeedConversionThreshold = 12 });
        var first = fall.CalculateNextStep(null, 0, 9, 9);
        var second = fall.CalculateNextStep(first, 9, 18, 9);
        // 9 to 19 is a turn, being one column off the straight fall to 18, but the speed of about
        // 10.64 is below the threshold of 12 and passes unchanged.
        Assert.Equal(first.EndSpeed, fall.CalculateNextStep(first, 9, 19, 9).StartSpeed);
        // Only the excess over 12 is halved: about 14.32 becomes 12 + 2.32 / 2 = 13.16. The target
        // is one less than the cell below, 27, which makes the direction left.
        Assert.Equal(12 + (second.EndSpeed - 12) / 2, fall.CalculateNextStep(second, 18, 26, 9).StartSpeed);
        Assert.Equal(GameFieldFall.Direction.LEFT, fall.CalculateNextStep(second, 18, 26, 9).Direction);
    }

    static float Round(float value, int digits) => MathF.Round(value, digits);

    [Fact]
    public void Fences_are_between_neighbours()
    {
        var fences = new GameFieldFenceData();
        // Fences are given as pairs of cells. On a board 5 wide, 4 ends the first row and 5 begins
        // the second, while 2 and 8 touch only diagonally, so neither pair makes a fence.
        fences.Init(5, 3, [4, 5, 2, 8]);
        Assert.False(fences.LevelHasFenceLogic());

        // 7 lies below 2, and the order within a pair does not matter. The single 1 at the end has
        // no partner and is ignored.
        fences.Init(5, 3, [3, 4, 7, 2, 1]);
        Assert.True(fences.IsCellHasLeftFence(4) && fences.IsCellHasRightFence(3) && fences.IsCellHasTopFence(7) && fences.IsCellHasBottomFence(2));
        Assert.True(fences.IsFenceBetweenCells(7, 2) && fences.IsFenceBetweenCells(2, 7) && !fences.IsFenceBetweenCells(7, 8));

        Assert.False(fences.RemoveFence(2, Direction.TOP));
        // A fence can be removed from either of its cells. The level still counts as one with
        // fences after the last is gone.
        Assert.True(fences.RemoveFence(2, Direction.BOTTOM) && fences.RemoveFence(3, Direction.RIGHT));
        Assert.True(fences.LevelHasFenceLogic() && !fences.IsFenceBetweenCells(7, 2));
    }

    [Fact]
    public void A_runes_cells_follow_its_name()
    {
        // The pairs are column and row, listed row by row. The corner (0, 0) is left out, so 6x3
        // gives 18 - 1 = 17 cells.
        Assert.Equal([(1, 0), (2, 0), (0, 1), (1, 1), (2, 1)], GameFieldRuneData.GetIndexesByRuneType(GameFieldRuneData.RUNE_TYPE.rune_3x2)!);
        var largest = GameFieldRuneData.GetIndexesByRuneType(GameFieldRuneData.RUNE_TYPE.rune_6x3)!;
        Assert.Equal((17, (5, 2)), (largest.Length, largest[^1]));
        Assert.Null(GameFieldRuneData.GetIndexesByRuneType(GameFieldRuneData.RUNE_TYPE.none));
    }

    [Fact]
    public void Cells_above_the_board_count_from_the_right()
    {
        GameFieldConfig.InitLevel(9, 9);
        // Index -1 is row -1, column 8, because -1 = -1 * 9 + 8. With cells of 128 that is x = 8 *
        // 128 = 1024 and y = 128, as y falls with each row.
        Assert.Equal(new Vector3(1024, 128, 0), GameFieldGeometricUtil.IndexToPosition(-1, false, false));
        Assert.Equal(new Vector3(1024, 128, 0.92f), GameFieldGeometricUtil.IndexToPositionFall(-1));
        Assert.Equal(new Vector3(256, -256, 1.98f), GameFieldGeometricUtil.IndexToPosition(20, true, false));
        Assert.Equal(new Vector3(64, -2, 0), GameFieldGeometricUtil.MatToPosition(0, 2, 2));
        Assert.Equal(0.96f, GameFieldGeometricUtil.GetGoalFlyTimeDuration(8), 4);
    }

    /// <summary>
    /// A positive difference brings help, a negative one makes the board harder, and small ones
    /// change nothing; 3 is already enough for the first grade of help. NaN must end as OFF too.
    /// </summary>
    [Theory]
    [InlineData(6, Adjustment.HELP2)]
    [InlineData(3, Adjustment.HELP1)]
    [InlineData(2, Adjustment.OFF)]
    [InlineData(float.NaN, Adjustment.OFF)]
    [InlineData(-3, Adjustment.HARD1)]
    [InlineData(-6, Adjustment.HARD2)]
    public void Help_follows_what_is_left_of_the_board(float difference, Adjustment adjustment) =>
        Assert.Equal(adjustment, new RuntimeModel().GetAdjustmentByFieldValueDeviation(difference));

    [Theory]
    [InlineData(1, 10, -1)]
    [InlineData(1, 50, 1)]
    [InlineData(1, 100, 2)]
    [InlineData(1, 120, 2)]
    [InlineData(2, 50, -1)] // The unpaired number at the end is ignored
    [InlineData(0, 50, 0)]
    [InlineData(3, 50, 0)]
    public void Shared_curves_give_help_by_the_moves_spent(int preset, int movePercent, int adjustment)
    {
        // A curve is a list of pairs, a limit in percent and the adjustment up to it: 50 is past
        // 30 but within 60, so it gives 1. Beyond the last limit the last pair holds. Presets
        // count from 1, so 0 and 3 have no curve here and give 0.
        var model = new RuntimeModel { AdjustmentPresets = [[30, -1, 60, 1, 100, 2], [30, -1, 60]] };
        Assert.Equal((Adjustment)adjustment, model.GetPresetAdjustment(preset, movePercent));
    }

    [Theory]
    [InlineData(new uint[0], 4, 2, 1, 3, 6, 5)]
    [InlineData(new uint[] { 3, 1 }, 3, 1)]
    public void Help_prefers_colours_in_the_order_of_the_records_or_a_fixed_one(uint[] recorded, params int[] expected)
    {
        var model = RecordCodec.Read<RuntimeModel>(RecordCodec.Write(new RuntimeModel { ColorsPriorityOrder = [.. recorded] }));
        // A lower number means an earlier colour. Recorded colours replace the fixed order
        // entirely: with 3 and 1, the other four get a priority of 6 or more and drop out.
        var preferred = Enumerable.Range(1, 6).Where(color => model.GetColorPriority((uint)color) < 6);
        Assert.Equal(expected, preferred.OrderBy(color => model.GetColorPriority((uint)color)));
    }

    [Fact]
    public void Tuning_written_before_a_setting_existed_keeps_its_default()
    {
        var buffer = new System.Buffers.ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        // The header must match the nine values written by hand: a nil, the quantity, six for keys
        // 2 to 7, and the 0.5 at key 8. Settings that are nil or missing must not overwrite their
        // defaults with zero.
        writer.WriteArrayHeader(9);
        writer.WriteNil();
        writer.Write(20);
        for (int i = 2; i < 8; i++)
            if (i is 4 or 5 or 6) writer.Write((int)Adjustment.HELP1);
            else writer.WriteNil();
        writer.Write(0.5f);
        // The writer keeps its output back until Flush; without it the buffer would be incomplete.
        writer.Flush();

        var levels = MessagePackSerializer.Deserialize<Match3Levels>(buffer.WrittenMemory);
        Assert.Equal((20, Adjustment.HELP1, 0.5f, 0.7f, 46f),
            (levels.Quantity, levels.LuckyDayAdjustment, levels.MinDeltaMoveToSwapAction, levels.MultiActivationDelayMax, levels.Fall.AccelerationDown));
        // The next level never goes past Quantity: 19 leads to 20, and 20 stays 20.
        Assert.Equal((20, 20), (levels.GetNextLevelIdent(19), levels.GetNextLevelIdent(20)));
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 5)]
    [InlineData(3, 13)]
    [InlineData(9, 13)]
    public void A_grade_beyond_the_weights_takes_the_last_one(int grade, int weight)
    {
        // Grades count from 1, so 0 and 1 both take the first weight and anything above 3 the
        // last. A mechanic without weights, such as CAKE here, weighs 0.
        var mechanics = new Match3Mechanics { Weights = new() { [LevelData.Mechanics.BOX] = [5, 8, 13] } };
        Assert.Equal((weight, 0), (mechanics.GetWeight(LevelData.Mechanics.BOX, grade), mechanics.GetWeight(LevelData.Mechanics.CAKE, grade)));
    }
}
