using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules.board;

/// <summary>Reads the cells and pieces of a level.</summary>
static class LevelCells
{
    /// <summary>The piece code of an empty cell, and the colour of a piece that is only a layer.</summary>
    const uint EmptyChip = 9;

    /// <returns>Cells whose pieces are left to chance are in a separate list.</returns>
    public static (GameFieldCellData?[] cells, GameFieldChipData?[] chips, List<int> randomCells) Read(LevelData level)
    {
        const uint plain = 1;
        var cells = new GameFieldCellData?[level.fieldWidth * level.fieldHeight];
        var chips = new GameFieldChipData?[cells.Length];
        var randomCells = new List<int>();
        for (int i = 0; i < cells.Length; i++)
        {
            var code = i < level.cells.Count ? level.cells[i] : plain;
            if (code == 0) continue;

            var cell = cells[i] = new GameFieldCellData(code)
            {
                exit = level.IndexHasExit(i),
                inCloud = level.clouds.Contains(i),
                inHiddenField = level.hiddenFields.Contains(i),
                hasCarpet = level.carpets.Contains(i),
                zone = level.zones.FindIndex(zone => zone.Contains(i)),
            };
            // The other cells of a two-by-two obstacle take their type from its top-left cell.
            var baseIndex = FindBase(cells, i, level.fieldWidth);
            if (baseIndex >= 0) cell.type = cells[baseIndex]!.type;
            else if (cell.Is2By2) baseIndex = i;
            cell.baseIndex = baseIndex;
            if (baseIndex == i || !cell.Is2By2) cell.grade = ObstacleKinds.Of(cell.type).StartGrade ?? cell.grade;
            if (baseIndex == i && cell.type == CellType.POPCORN_MACHINE) InitPopcornMachine(cell, level.popcornMachines[i]);

            chips[i] = ReadChip(i < level.chips.Count ? level.chips[i] : 0, cell.type);
            if (chips[i] is { type: ChipType.COLOR, color: 0 }) randomCells.Add(i);
        }
        return (cells, chips, randomCells);
    }

    /// <summary>Returns the two-by-two obstacle that covers the cell and began to its left or above; -1 for none.</summary>
    static int FindBase(GameFieldCellData?[] cells, int index, int width)
    {
        var x = index % width;
        if (x > 0 && IsBase(index - 1)) return index - 1;
        if (x > 0 && IsBase(index - width - 1)) return index - width - 1;
        return IsBase(index - width) ? index - width : -1;

        bool IsBase(int cell) => cell >= 0 && cells[cell]?.baseIndex == cell;
    }

    static void InitPopcornMachine(GameFieldCellData cell, List<uint> machine)
    {
        cell.popcornMachineActivationOrderIndex = machine[0];
        cell.popcornMachineStartBagsCount = cell.popcornMachineBagsCount = machine[1];
        cell.popcornMachineBombsCount = machine[2];
    }

    static GameFieldChipData? ReadChip(uint code, CellType cellType)
    {
        var chip = new GameFieldChipData(code);
        if (cellType == CellType.WATER && chip.type == ChipType.FLOATER) return chip;
        if (cellType != CellType.REGULAR || code == EmptyChip) return null;
        if (chip is { type: ChipType.COLOR, color: EmptyChip })
        {
            chip.type = ChipType.EMPTY;
            chip.color = 0;
            chip.grade = 0;
        }
        if (chip.type == ChipType.PINATA)
        {
            chip.pinataSet = chip.color;
            chip.color = 0;
        }
        return chip;
    }
}
