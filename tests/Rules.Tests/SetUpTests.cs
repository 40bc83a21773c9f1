/*
 * Checks the state of a level right after set-up, before a move is made: obstacles, covers, random
 * pieces, popcorn machines and queries about cells. Except in two tests, a TextBoard reads the
 * text, lets a callback change the level, initialises a headless core and fails on logged errors;
 * the test then compares the board's text or lists of cell indexes. Indexes run row by row from
 * the top left, so on a board four cells wide cell 6 is x 2, y 1.
 */
using match3.model;
using match3.rules.search;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace tests;

public class SetUpTests
{
    [Fact]
    public void Obstacles_start_with_their_grades_and_cover_four_cells()
    {
        // The cake's other three cells name pieces here, not quote marks. The cake takes those
        // cells anyway and the pieces are gone. Grades in the text give way to the starting grade
        // of the type: FRIDGE1 begins at 4 and FLOWER_POT1 at 3.
        var board = new TextBoard("""
            CAKE  r   FRIDGE1 "
            b     r   "       "
            SAFE  g   FLOWER_POT1 r
            "     g   r       v
            """);
        board.Shows("""
            CAKE10 " FRIDGE4 "
            "      " "       "
            SAFE6  " FLOWER_POT3 r
            "      " r       v
            """);
        // The lower right cell of the cake refers back to its top left cell through baseIndex,
        // here 0, and holds no chip.
        Assert.Equal((0, CellType.CAKE), (board.CellAt((1, 1))!.baseIndex, board.CellAt((1, 1))!.type));
        Assert.Null(board.ChipAt((1, 1)));
    }

    [Fact]
    public void Layers_without_a_piece_and_pinatas_are_read_from_the_colour()
    {
        var board = new TextBoard("r r b", level =>
        {
            // A packed chip has its colour in the lowest bits, its type from bit 5 and its ice
            // from bit 23. Colour 9 gives no piece, or an empty one that only carries ice 2; the
            // pinata's 3 ends up in pinataSet and its color becomes 0.
            level.chips = [9, 9 | 2 << 23, 3 | (uint)ChipType.PINATA << 5];
            level.pinataSets = [[3, 0, 0, 0, 0, 0]];
        });
        board.Shows(". empty/ice2 pinata");
        Assert.Equal((3u, 0u), (board.ChipAt((2, 0))!.pinataSet, board.ChipAt((2, 0))!.color));
    }

    [Fact]
    public void Random_pieces_make_no_match()
    {
        const string row = "? ? ? ? ? ? ? ? ?\n";
        for (int seed = 0; seed < 20; seed++)
        {
            var board = new TextBoard(string.Concat(Enumerable.Repeat(row, 9)), seed: seed);
            var colors = board.Core.Chips.Select(chip => chip!.color).ToArray();
            Assert.DoesNotContain(0u, colors);
            for (int i = 0; i < colors.Length; i++)
            {
                var (x, y) = board.Core.IndexToIndexedXY(i);
                // With x below 7, i + 2 stays in the same row; at x 7 it would already be the
                // first cell of the next one. The cell below is i + 9, so y below 7 keeps i + 18
                // on the board. Four equal pieces in a square count as a match too, hence the
                // third check.
                Assert.False(x < 7 && colors[i] == colors[i + 1] && colors[i] == colors[i + 2]);
                Assert.False(y < 7 && colors[i] == colors[i + 9] && colors[i] == colors[i + 18]);
                Assert.False(x < 8 && y < 8 && colors[i] == colors[i + 1] && colors[i] == colors[i + 9] && colors[i] == colors[i + 10]);
            }
        }
    }

    [Fact]
    public void A_protected_piece_without_a_possible_colour_leaves_nothing_below_its_layer()
    {
        // The weights leave a single colour to draw, and the cell lies between two pairs of r.
        // Set-up finds nothing that fits, so it leaves an EMPTY chip to carry the ice.
        var core = new GameFieldLogicCore(Screen.Create().screen, true, false, new GameFieldSettings { Seed = 1 });
        core.Init(CellText.ReadLevel("r r ?/ice r r", static level => level.colorsWeights = [0, 1]), new Match3Levels(), 1, null);
        Assert.Equal((ChipType.EMPTY, 0, 1), (core.Chips[2]!.type, core.Chips[2]!.grade, core.Chips[2]!.ice));
    }

    [Fact]
    public void A_level_begins_with_several_swaps_to_choose_from()
    {
        const string narrow = "? ? ? ?\n? ? ? ?\n? ? ? ?\n? ? ? ?\n";
        for (int seed = 0; seed < 50; seed++)
        {
            var board = new TextBoard(narrow, seed: seed);
            // Four by four cells have 12 horizontal and 12 vertical pairs of neighbours, so 24 is
            // the most there can be; the demand lies in the lower limit of 4.
            Assert.InRange(PossibleMovesSearcher.CountSwaps(board.Core), 4, 24);
            // The same seed has to build the same board again, otherwise a failure could not be
            // repeated.
            new TextBoard(narrow, seed: seed).Shows(board.ToString());
        }
        // Without room for several moves, one is enough.
        Assert.True(PossibleMovesSearcher.CountSwaps(new TextBoard("? ? ? ?").Core) >= 1);
    }

    [Fact]
    public void The_machine_that_opens_first_takes_the_bags()
    {
        // Machines are keyed by the index of their top left cell. The middle number is the count
        // of bags still wanted: 0 + 5 + 7 gives the total of 12. The machine at 0 wants none, and
        // of the other two the one with 5 becomes the target, not the one with 7.
        var board = new TextBoard("""
            POPCORN_MACHINE " POPCORN_MACHINE " POPCORN_MACHINE "
            "               " "               " "               "
            """, level => level.popcornMachines = new() { [0] = [1, 0, 3], [2] = [2, 5, 3], [4] = [2, 7, 3] });
        Assert.Equal(2, board.Core.TargetPopcornMachineIndex);
        Assert.Equal(["SetPopcornMachineTargetStatus(2, True)"], board.Screen.ShownBy("SetPopcornMachineTargetStatus"));
        Assert.Equal(12, board.Core.GetTotalPopcornMachinesBagsLeft());
    }

    [Fact]
    public void Covers_hide_what_is_below_them()
    {
        var board = new TextBoard("""
            r r b b
            g r b b
            r g b/cloud v
            """, level =>
        {
            // The towel [0, 2] lies on cells 0 and 4, one below the other. The mat is given by two
            // opposite corners, 2 and 7, and so lies on 2, 3, 6 and 7. GetTowel and GetMat return
            // the number of the cover, or -1 where there is none.
            level.towels = [0, 2];
            level.mats = [2, 7, 3, 4];
        });
        Assert.Equal([0, 0, -1], new[] { 0, 4, 8 }.Select(board.Core.GetTowel));
        Assert.Equal([-1, 0, 0, -1], new[] { 1, 2, 7, 10 }.Select(board.Core.GetMat));
        Assert.Equal([0, 2, 3, 4, 6, 7, 10], Enumerable.Range(0, 12).Where(board.Core.IsCovered));
        // A towel and a cloud take the hit; a mat waits for pieces of its colour.
        Assert.Equal([0, 1, 4, 5, 8, 9, 10, 11], Enumerable.Range(0, 12).Where(board.Core.CanAttack));
        // Exactly the cells that are not covered: the seven above taken away from all twelve.
        Assert.Equal([1, 5, 8, 9, 11], Enumerable.Range(0, 12).Where(board.Core.CanMoveChip));
    }

    [Fact]
    public void Boosters_go_to_free_pieces_first_and_to_reserved_cells_last()
    {
        var board = new TextBoard("r r/tag g/ice * b/cloud v b", level => level.start_booster_indexes = [5]);
        var indexes = board.Core.StartBoostersAvailableIndexes(false);
        // The two free pieces may come in either order, so they are sorted before comparing. After
        // them the tagged cell 1 must precede the reserved cell 5; ice, cloud and the piece at 3
        // are left out. Passing true drops the reserved cell altogether.
        Assert.Equal([0, 6], indexes[..2].Order());
        Assert.Equal([1, 5], indexes[2..]);
        Assert.DoesNotContain(5, board.Core.StartBoostersAvailableIndexes(true));
    }

    /// <summary>
    /// The numbers after the mechanic are the cells expected, in rising order. Cell 2 is found both
    /// for its ice and for the towel on top of it, and a mechanic that is not on the board gives an
    /// empty list.
    /// </summary>
    [Theory]
    [InlineData(LevelData.Mechanics.CAKE, 0, 1, 4, 5)]
    [InlineData(LevelData.Mechanics.ICE, 2)]
    [InlineData(LevelData.Mechanics.FISH, 3)]
    [InlineData(LevelData.Mechanics.COLOR_BOX, 7)]
    [InlineData(LevelData.Mechanics.TOWEL, 2, 6)]
    [InlineData(LevelData.Mechanics.PINATA)]
    public void A_mechanic_can_be_found_on_the_board(LevelData.Mechanics mechanic, params int[] cells)
    {
        var board = new TextBoard("""
            CAKE " r/ice fish
            "    " v     BOX1:r
            """, static level => level.towels = [2, 2]);
        Assert.Equal(cells, board.Core.FindMechanic(mechanic));
    }

    [Fact]
    public void The_mechanics_of_a_level_can_be_listed_without_playing_it()
    {
        var level = CellText.ReadLevel("""
            CAKE " r/ice fish
            "    " ?     BOX1:r/gen
            """);
        level.towels = [2, 1];
        var counts = match3.rules.GameFieldLogicCore.GetMechanicsCountsOnFieldFromLevelData(level);
        // A cake counts once for each of its four cells, and a mechanic that does not occur reads
        // as 0.
        Assert.Equal((4, 1, 1, 1, 1, 1, 0), (counts[LevelData.Mechanics.CAKE], counts[LevelData.Mechanics.COLOR], counts[LevelData.Mechanics.ICE],
            counts[LevelData.Mechanics.FISH], counts[LevelData.Mechanics.COLOR_BOX], counts[LevelData.Mechanics.TOWEL], counts[LevelData.Mechanics.WATER]));
    }
}
