/*
 * Turns the data of a level into a list of MECHANICS without duplicates, in the order of first
 * discovery. CollectMechanics starts with DEFAULT and the flags of the whole level, then walks the
 * cells, the generators and last the pieces on the board. OfCell and OfChip translate one type
 * each, and null means that the type adds nothing. The local functions AddChip and Add write to
 * the same list, so a mechanic found again keeps its first place.
 */
using match3.model;
using model.config;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.view.effects;

/// <summary>Finds out which effects a level may need.</summary>
public static class LevelEffects
{
    /// <summary>The mechanics in the order in which they are met, each once.</summary>
    public static IReadOnlyList<MECHANICS> CollectMechanics(LevelData level)
    {
        var mechanics = new List<MECHANICS>();
        Add(MECHANICS.DEFAULT);
        if (level.HasMechanic(LevelData.Mechanics.CLOUD)) Add(MECHANICS.CLOUD);
        if (level.HasMechanic(LevelData.Mechanics.HIDDEN_FIELD)) Add(MECHANICS.HIDDEN_FIELD);
        // Kept in a variable because it also decides below which glass a cell gets.
        var hasRunes = level.HasMechanic(LevelData.Mechanics.RUNE);
        if (hasRunes) Add(MECHANICS.RUNES);

        foreach (var code in level.cells)
        {
            // Hard glass is asked for first, so it gives STRONG_TILE even in a level with runes;
            // only other glass becomes GLASS_RUNE or GLASS.
            if (GameFieldCellData.GetGlassCounter(code) != 0)
                Add(GameFieldCellData.GetHardGlass(code) ? MECHANICS.STRONG_TILE : hasRunes ? MECHANICS.GLASS_RUNE : MECHANICS.GLASS);
            // A water cell adds two entries: STONE from OfCell here, and CRAB just below.
            if (OfCell(GameFieldCellData.GetType(code), GameFieldCellData.GetColor(code)) is { } mechanic) Add(mechanic);
            // Water splashes with or without anybody swimming in it.
            if (GameFieldCellData.GetType(code) == CellType.WATER) Add(MECHANICS.CRAB);
        }
        // Generators bring pieces that need not lie on the board at the start, so level.chips
        // alone would miss them.
        foreach (var generator in level.generatorsData)
        {
            foreach (var code in generator.chips) AddChip(code);
            foreach (var entity in generator.generatorEntities) AddChip(entity.chip);
        }
        foreach (var code in level.chips) AddChip(code);
        return mechanics;

        void AddChip(uint code)
        {
            // These checks don't exclude each other: a piece with both ice and a chain adds
            // CHIP_WEAK_BLOCK, CHIP_BLOCK and whatever its own type needs.
            if (GameFieldChipData.GetIce(code) > 0) Add(MECHANICS.CHIP_WEAK_BLOCK);
            if (GameFieldChipData.GetChain(code) > 0) Add(MECHANICS.CHIP_BLOCK);
            if (GameFieldChipData.GetAmber(code) > 0) Add(MECHANICS.CHIP_BOX);
            if (OfChip(GameFieldChipData.GetType(code)) is { } mechanic) Add(mechanic);
        }

        void Add(MECHANICS mechanic)
        {
            mechanics.AddIfNotContains(mechanic);
        }
    }

    /// <summary>
    /// Only BOX looks at the colour: 0 gives WALL, any other value COLOR_BOX.
    /// </summary>
    static MECHANICS? OfCell(CellType type, uint color) => type switch
    {
        CellType.BOX => color != 0 ? MECHANICS.COLOR_BOX : MECHANICS.WALL,
        CellType.WATER => MECHANICS.STONE,
        CellType.STATUE => MECHANICS.STATUE,
        CellType.FLOWER_BED => MECHANICS.FLOWER_BED,
        CellType.CAMERA => MECHANICS.CAMERA,
        CellType.CAKE => MECHANICS.CAKE,
        CellType.MINIBAR => MECHANICS.MINIBAR,
        CellType.PENDANT_BOX => MECHANICS.PENDANT_BOX,
        CellType.FLOWER_POT => MECHANICS.FLOWERPOT,
        CellType.CHEST => MECHANICS.CHEST,
        CellType.TYR => MECHANICS.TIR,
        CellType.MONKEY => MECHANICS.MONKEY,
        CellType.SAFE => MECHANICS.SAFE,
        CellType.UMBRELLA => MECHANICS.UMBRELLA,
        _ => null,
    };

    /// <summary>
    /// Several types may share a mechanic, as PENDANT and FISH do; Add then keeps one entry.
    /// </summary>
    static MECHANICS? OfChip(ChipType type) => type switch
    {
        ChipType.PINATA => MECHANICS.PINATA,
        ChipType.PENDANT or ChipType.FISH => MECHANICS.FLOWER,
        ChipType.COCKTAIL => MECHANICS.COCTAIL,
        ChipType.FLOATER => MECHANICS.CRAB,
        ChipType.COCONUT => MECHANICS.BOTTLE,
        ChipType.RUBY => MECHANICS.ITEM,
        ChipType.CRAB_IN_SUB => MECHANICS.MIB,
        ChipType.BALL => MECHANICS.DRUM,
        ChipType.ICE_CREAM => MECHANICS.SUITCASE,
        ChipType.BELL => MECHANICS.COMPASS,
        ChipType.BONUS => MECHANICS.BONUS,
        ChipType.GEODE => MECHANICS.JEODA,
        ChipType.OYSTER => MECHANICS.OYSTER,
        ChipType.POPCORN_BAG => MECHANICS.POPCORN_BAG,
        ChipType.DONUT => MECHANICS.DONUT,
        _ => null,
    };
}
