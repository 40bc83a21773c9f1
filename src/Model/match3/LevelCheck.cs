/*
 * Collects the reasons why a level cannot be played into one list, instead of stopping at the
 * first. LevelFile.Read makes a checker for each level, calls Run and joins the faults into the
 * message it throws. Run tests the size of the board first, because the later steps divide by the
 * width and allocate by the area. Each later step reads the level and reports through Expect,
 * while CheckObstacles also fills _obstacles on its way.
 */
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.model;

/// <summary>A mistake in a level, and its cell if there is one.</summary>
public readonly record struct LevelFault(int? Cell, string Text);

/// <summary>
/// Finds everything that makes a level unplayable: objects that overlap or leave the board, unknown codes, goals that cannot be reached.
/// </summary>
public sealed partial class LevelCheck(LevelData level)
{
    /// <summary>
    /// With both sides limited, Area is at most 64 x 64 = 4096 once Run has passed its first tests,
    /// so the product cannot overflow there.
    /// </summary>
    const int LargestSide = 64;
    const uint LargestWeight = 1000;
    const uint Hole = 0;
    const uint EmptyChip = 9;

    /// <summary>
    /// Run does not clear this list and returns the list itself, so a second Run on the same object
    /// would add the same faults again.
    /// </summary>
    readonly List<LevelFault> _faults = [];

    // The two-by-two obstacles by their top-left cells, with the colours of all their cells.
    readonly Dictionary<int, List<uint>> _obstacles = [];

    int Area => level.fieldWidth * level.fieldHeight;

    /// <summary>Returns all mistakes.</summary>
    public List<LevelFault> Run()
    {
        Expect(level.fieldWidth is > 0 and <= LargestSide && level.fieldHeight is > 0 and <= LargestSide,
            $"the board cannot have {level.fieldWidth} x {level.fieldHeight} cells");
        Expect(level.MovesCount > 0, "there are no moves");
        // A width of zero would make the later divisions throw, and a negative area cannot be the
        // length of an array.
        if (_faults.Count > 0) return _faults;

        // Only lists that are too long are a fault. CellAt and ChipAt supply defaults for the end
        // of a short one.
        Expect(level.cells.Count <= Area && level.chips.Count <= Area, "there are more cells or pieces than the board has room for");
        for (int i = 0; i < Area; i++) CheckCell(i);
        CheckObstacles();
        CheckLists();
        CheckMats();
        CheckTowels();
        CheckRunes();
        CheckGenerators();
        CheckWeights();
        // The supply can only be calculated for a correct board.
        if (_faults.Count == 0) CheckGoals();
        return _faults;
    }

    void Expect(bool sound, string fault) => Expect(sound, null, fault);

    /// <summary>
    /// The text is built before the call even if the test holds, so its expressions must also work
    /// for a correct level.
    /// </summary>
    void Expect(bool sound, int? index, string fault)
    {
        if (!sound) _faults.Add(new LevelFault(index, fault));
    }

    /// <summary>
    /// A negative index turns into a huge unsigned number, so one comparison rejects both ends: -1
    /// becomes 4294967295.
    /// </summary>
    bool IsOnBoard(int index) => (uint)index < (uint)Area;

    uint CellAt(int index) => index < level.cells.Count ? level.cells[index] : (uint)CellType.REGULAR;

    uint ChipAt(int index) => index < level.chips.Count ? level.chips[index] : 0;

    CellType TypeAt(int index) => GameFieldCellData.GetType(CellAt(index));

    void CheckCell(int index)
    {
        var cell = CellAt(index);
        if (cell != Hole) Expect(Enum.IsDefined(TypeAt(index)), index, $"there is no cell of type {(int)TypeAt(index)}");
        // The pattern covers both types before && applies, so pieces in cells of other types are
        // not examined.
        if (TypeAt(index) is CellType.REGULAR or CellType.WATER && ChipAt(index) != EmptyChip) CheckChip(ChipAt(index), index);
    }

    void CheckChip(uint chip, int index)
    {
        var type = GameFieldChipData.GetType(chip);
        var color = GameFieldChipData.GetColor(chip);
        Expect(Enum.IsDefined(type), index, $"there is no piece of type {(int)type}");
        // Colour 0 passes because it marks a piece whose colour is left to chance, see
        // IsLeftToChance.
        if (type == ChipType.COLOR) Expect(color is <= GameFieldChipData.FLOWER_COLOR or EmptyChip, index, $"there is no colour {color}");
        // A pinata keeps the id of its set in its colour. The set must hold six numbers: that id
        // and five weights.
        if (type == ChipType.PINATA)
            Expect(level.pinataSets.Exists(set => set.Count == 6 && set[0] == color), index, $"the pinata's set {color} is missing");
    }

    /// <summary>Checks two-by-two obstacles, which are stored in their top-left cells.</summary>
    void CheckObstacles()
    {
        var owner = new int[Area];
        // Cell 0 can own a block, so -1 has to mean that a cell is free.
        Array.Fill(owner, -1);
        for (int i = 0; i < Area; i++)
        {
            // The scan runs row by row, so the top-left cell comes first and claims the other
            // three, which are skipped later even if they have a two-by-two type. With a width of
            // 9, an obstacle at 10 claims 10, 11, 19 and 20.
            if (!GameFieldCellData.IsTwoByTwo(TypeAt(i)) || owner[i] >= 0) continue;
            // On a 9 x 9 board this stops 17 (17 % 9 = 8, last column) and 72 (72 + 9 = 81, last
            // row). Otherwise the block would wrap into the next row or index past the end of
            // owner.
            if (i % level.fieldWidth == level.fieldWidth - 1 || i + level.fieldWidth >= Area)
            {
                Expect(false, i, $"the {TypeAt(i)} leaves the board");
                continue;
            }
            int[] block = [i, i + 1, i + level.fieldWidth, i + level.fieldWidth + 1];
            foreach (var cell in block)
            {
                Expect(CellAt(cell) != Hole, cell, $"the {TypeAt(i)} lies over a hole");
                // With a width of 9, obstacles at 10 and 18 both need cell 19. The second one
                // finds owner 10 there, so the fault is reported at 19.
                Expect(owner[cell] < 0, cell, $"the {TypeAt(i)} overlaps another obstacle");
                owner[cell] = i;
            }
            CheckContents(i, block);
        }
    }

    void CheckContents(int index, int[] block)
    {
        // Colour 0 drops out but repeated colours stay, so the count is the number of coloured
        // cells in the block.
        var colors = block.Select(cell => GameFieldCellData.GetColor(CellAt(cell))).Where(color => color != 0).ToList();
        _obstacles[index] = colors;
        switch (TypeAt(index))
        {
            case CellType.MINIBAR or CellType.TYR:
                Expect(colors.Count > 0, index, $"the {TypeAt(index)} has no colours");
                break;
            case CellType.UMBRELLA:
                // Colours 1, 2, 2 leave two distinct values out of three and fail.
                Expect(colors.Count > 0 && colors.Distinct().Count() == colors.Count, index, "the UMBRELLA needs a different colour in each cell");
                foreach (var cell in block)
                    Expect(
                        GameFieldCellData.GetAdditionalData(CellAt(cell)) is var second && (second == 0 || second == GameFieldCellData.GetColor(CellAt(cell))),
                        cell, "the second layer of the UMBRELLA has another colour than the first");
                break;
            case CellType.POPCORN_MACHINE:
                Expect(level.popcornMachines.TryGetValue(index, out var machine) && machine.Count == 3, index,
                    "the POPCORN_MACHINE needs an order, bags and bombs");
                break;
        }
    }

    void CheckLists()
    {
        CheckIndexes(level.clouds, "cloud");
        CheckIndexes(level.hiddenFields, "hidden field");
        CheckIndexes(level.carpets, "carpet");
        CheckIndexes(level.exits.Select(exit => exit.index), "exit");
        CheckIndexes(level.zones.SelectMany(zone => zone), "zone");
        CheckIndexes(level.start_booster_indexes, "start booster");
        CheckIndexes(level.boxPendantZones, "pendant zone");
        CheckIndexes(level.flowerpotZones, "flower zone");
        // Cells are at the even positions. The priorities between them are not indexes and may be
        // negative, as ReadChests writes them.
        CheckIndexes(level.chestPriorities.Where((_, position) => position % 2 == 0), "chest priority");

        for (int i = 0; i + 1 < level.fences.Count; i += 2)
        {
            var low = Math.Min(level.fences[i], level.fences[i + 1]);
            var high = Math.Max(level.fences[i], level.fences[i + 1]);
            // The remainder keeps a row's end apart from the next row's start: with a width of 9,
            // cells 8 and 9 differ by 1 but do not touch, as 9 % 9 = 0.
            var neighbours = high == low + level.fieldWidth || (high == low + 1 && high % level.fieldWidth != 0);
            Expect(IsOnBoard(low) && IsOnBoard(high) && neighbours, low, $"there cannot be a fence between it and cell {high}");
        }
    }

    void CheckIndexes(IEnumerable<int> indexes, string what)
    {
        // The fault keeps the bad index, which LevelFile.Describe prints as a plain cell number
        // because it has no column or row.
        foreach (var index in indexes) Expect(IsOnBoard(index), index, $"the {what} is outside the board");
    }

    void CheckMats()
    {
        Expect(level.mats.Count % 4 == 0, "the mats are not complete");
        var covered = new HashSet<int>();
        for (int i = 0; i + 3 < level.mats.Count; i += 4)
        {
            var (from, to, color, count) = (level.mats[i], level.mats[i + 1], level.mats[i + 2], level.mats[i + 3]);
            var (left, right) = (from % level.fieldWidth, to % level.fieldWidth);
            var (top, bottom) = (from / level.fieldWidth, to / level.fieldWidth);
            // Corners must run from top left to bottom right. With a width of 9, 10 and 21 give
            // columns 1 to 3 and rows 1 to 2, six cells. A bad pair claims no cells, so it causes
            // no false overlaps.
            if (!IsOnBoard(from) || !IsOnBoard(to) || right < left || bottom < top)
            {
                Expect(false, from, $"there cannot be a mat between it and cell {to}");
                continue;
            }
            Expect(color is >= 1 and <= (int)GameFieldChipData.FLOWER_COLOR && count >= 1, from, "the mat needs a colour and a number of pieces");
            for (var y = top; y <= bottom; y++)
                for (var x = left; x <= right; x++)
                    Expect(covered.Add(x + y * level.fieldWidth), x + y * level.fieldWidth, "two mats overlap");
        }
    }

    void CheckTowels()
    {
        Expect(level.towels.Count % 2 == 0, "the towels are not complete");
        var covered = new HashSet<int>();
        for (int i = 0; i + 1 < level.towels.Count; i += 2)
        {
            var (top, length) = (level.towels[i], level.towels[i + 1]);
            // The rows from the top cell down limit the length: on a 9 x 9 board, cell 64 is in
            // row 7, so 9 - 7 = 2 cells fit.
            if (!IsOnBoard(top) || length < 1 || length > level.fieldHeight - top / level.fieldWidth)
            {
                Expect(false, top, $"a towel of {length} cells leaves the board");
                continue;
            }
            // Add returns false for a cell that an earlier towel has taken, which is how the
            // overlap shows.
            for (int cell = 0; cell < length; cell++)
                Expect(covered.Add(top + cell * level.fieldWidth), top + cell * level.fieldWidth, "two towels overlap");
        }
    }

    void CheckRunes()
    {
        Expect(level.runes.Count <= Area, "there are more runes than cells");
        // Runes past the area are already reported by their number, and their positions would mean
        // nothing on the board.
        for (int i = 0; i < Math.Min(level.runes.Count, Area); i++)
        {
            if (level.runes[i] == 0) continue;
            if (GameFieldRuneData.GetIndexesByRuneType((GameFieldRuneData.RUNE_TYPE)level.runes[i]) is not { } shape)
            {
                Expect(false, i, $"there is no rune {level.runes[i]}");
                continue;
            }
            // The last entry of the shape serves as its farthest offset, so the shape's order
            // matters. An offset of 1 fits from column 7 of 9 (7 + 1 < 9), but not from column 8.
            var (width, height) = shape[^1];
            Expect(i % level.fieldWidth + width < level.fieldWidth && i / level.fieldWidth + height < level.fieldHeight, i, "the rune leaves the board");
        }
    }

    void CheckGenerators()
    {
        foreach (var generator in level.generatorsData)
        {
            foreach (var chip in generator.chips) CheckChip(chip, generator.index);
            foreach (var item in generator.generatorEntities) CheckChip(item.chip, generator.index);
            CheckWeights(generator.colorsWeights, generator.index);
            // Queued chips alone do not satisfy this test; it takes a positive weight or an entry
            // in generatorEntities.
            Expect(HasColors(generator.colorsWeights) || generator.generatorEntities.Count > 0, generator.index, "the generator has nothing to create");
        }
    }

    bool IsLeftToChance(int index) => TypeAt(index) == CellType.REGULAR
        && GameFieldChipData.GetType(ChipAt(index)) == ChipType.COLOR && GameFieldChipData.GetColor(ChipAt(index)) == 0;

    static bool HasColors(List<uint> weights) => weights.Exists(weight => weight > 0);

    void CheckWeights()
    {
        CheckWeights(level.colorsWeights, null);
        // A level without weights is accepted as long as no piece on the board needs a random
        // colour.
        Expect(HasColors(level.colorsWeights) || !Enumerable.Range(0, Area).Any(IsLeftToChance), "there are random pieces, but no colours for them");
    }

    void CheckWeights(List<uint> weights, int? index)
    {
        Expect(weights.TrueForAll(weight => weight <= LargestWeight), index, $"no colour can have a weight above {LargestWeight}");
        // Position 0 belongs to colour 1, so the positions from FLOWER_COLOR on have no colour.
        // Zeros there are harmless, and a short list passes.
        Expect(!HasColors([.. weights.Skip((int)GameFieldChipData.FLOWER_COLOR)]), index,
            $"there are only {GameFieldChipData.FLOWER_COLOR} colours to give a weight");
    }
}
