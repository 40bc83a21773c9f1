/*
 * Answers two questions: how much of each mechanic a level file contains, and where on a live
 * board the player sees one. Both handle layers such as clouds, towels and fences themselves and
 * leave the rest to Shows, which looks at a single cell and its piece. Shows falls back on
 * comparing enum names, so renaming a member of Mechanics or of either TYPE enum can silently
 * change the results.
 */
using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;
using Direction = match3.model.GameFieldGeometricUtil.Direction;
using Mechanics = match3.model.LevelData.Mechanics;

namespace match3.rules.board;

/// <summary>Finds the mechanics on a board.</summary>
public static class MechanicFinder
{
    /// <summary>Counts the cells and pieces of each mechanic in a level file.</summary>
    public static Dictionary<Mechanics, int> CountMechanics(LevelData levelData)
    {
        var (cells, chips, randomCells) = LevelCells.Read(levelData);
        // Pieces whose colour is still left to chance are dropped, so they count for no mechanic.
        foreach (var index in randomCells) chips[index] = null;
        // Each mechanic gets an entry, with 0 where the level has none.
        return Enum.GetValues<Mechanics>().ToDictionary(mechanic => mechanic, Count);

        // Towels take two numbers each in the level and mats four, so 8 numbers are 2 mats. These
        // layers count whole objects, whereas the default case counts cells: a two-by-two obstacle
        // found by its type adds 4.
        int Count(Mechanics mechanic) => mechanic switch
        {
            Mechanics.RUNE => levelData.runes.Count(rune => rune != 0),
            Mechanics.CLOUD => levelData.clouds.Count,
            Mechanics.TOWEL => levelData.towels.Count / 2,
            Mechanics.MAT => levelData.mats.Count / 4,
            Mechanics.FENCE => levelData.fences.Count,
            Mechanics.HIDDEN_FIELD => levelData.hiddenFields.Count,
            Mechanics.CARPET => levelData.carpets.Count,
            _ => cells.Zip(chips).Count(place => Shows(place.First, place.Second, mechanic)),
        };
    }

    /// <summary>Returns the visible cells in which the player sees the mechanic.</summary>
    public static List<int> FindMechanic(this GameFieldBoard board, Mechanics mechanic)
    {
        return [.. Enumerable.Range(0, board.FieldArea).Where(index => board.IsIndexInViewport(index) && IsThere(index))];

        // Yields cells, not objects: a visible towel of length 3 counts once in CountMechanics but
        // gives 3 cells here. WATER needs its own case because Shows answers false for it.
        bool IsThere(int index) => mechanic switch
        {
            Mechanics.RUNE => board.HasRuneAt(index),
            Mechanics.CLOUD => board.Cells[index] is { inCloud: true },
            Mechanics.TOWEL => board.GetTowel(index) >= 0,
            Mechanics.MAT => board.GetMat(index) >= 0,
            Mechanics.FENCE => Enum.GetValues<Direction>().Any(side => board.Fences.IsCellHasFence(index, side)),
            Mechanics.HIDDEN_FIELD => board.Cells[index] is { inHiddenField: true },
            Mechanics.CARPET => board.Cells[index] is { hasCarpet: true },
            Mechanics.WATER => board.Cells[index] is { type: CellType.WATER },
            // Together with the cells that they must reach.
            Mechanics.PENDANT => board.Cells[index] is { exit: true } || Shows(board.Cells[index], board.Chips[index], mechanic),
            _ => Shows(board.Cells[index], board.Chips[index], mechanic),
        };
    }

    /// <summary>
    /// The order of the cases matters. Named cases come first, then a piece type of the same name,
    /// and a cell type only if no piece type has that name. A mechanic known to neither enum is
    /// never shown. One cell can show several mechanics: a BOX with grade 2 and a colour counts as
    /// both BOX and COLOR_BOX, while one with grade 0 is no BOX.
    /// </summary>
    static bool Shows(GameFieldCellData? cell, GameFieldChipData? chip, Mechanics mechanic) => mechanic switch
    {
        Mechanics.BOX => cell is { type: CellType.BOX, grade: > 0 },
        Mechanics.COLOR_BOX => cell is { type: CellType.BOX, color: > 0 },
        Mechanics.TILE => cell is { glassCounter: > 0, isHardGlass: false },
        Mechanics.HARD_TILE => cell is { glassCounter: > 0, isHardGlass: true },
        Mechanics.POPCORN => cell is { type: CellType.POPCORN_MACHINE },
        Mechanics.SPEC_CHIPS => chip is { Activable: true },
        Mechanics.AMBER => chip is { amber: > 0 },
        Mechanics.CHAIN => chip is { chain: > 0 },
        Mechanics.ICE => chip is { ice: > 0 },
        Mechanics.MK or Mechanics.WATER => false,
        // The others bear the name of their piece or cell.
        _ when Enum.TryParse<ChipType>(mechanic.ToString(), out var type) => chip?.type == type,
        _ => Enum.TryParse<CellType>(mechanic.ToString(), out var type) && cell?.type == type,
    };
}
