/*
 * Gathers the effects that a level can need, so that they can be prepared before play. Collect
 * chains three sources: the fixed list, the covers switched on by the level's mechanics, and the
 * effects registered for its cells and pieces. The board's effects layer runs through the result
 * when a level starts and prepares each type that its pools lack. Nothing is stored here, and the
 * level is only read.
 */
using match3.model;
using static match3.model.VFX_TYPE;

namespace match3.view.effects;

/// <summary>Finds the effects that a level may need: the common ones, and those of everything on its board.</summary>
public static class LevelEffects
{
    static readonly VFX_TYPE[] Always =
    [
        COLOR, METKA, SF_SWAP, SF_ACTIVATION, SF_FRAME, BOMB, BOMB_COLORED, LINEAR, LINEAR_COLORED, MULTI, FLY, FLY_FLY,
        FLY_ATTACK, PROPELER, TRAIL_MT_SF, FLY_MINI, MULTI_LINE, MULTI_PRE, MULTI_PRE_SF, MULTI_MULTI, MULTI_GOLD,
        MULTI_GOLD_CHANGE, MULTI_MULTI_GOLD, LINEAR_CROSS, BOMB_BOMB, LINEAR_BOMB, LINEAR_BOMB_START, RESHUFFLE_DROPS,
        TRAIL_SB, SPAWN_SB, BOOSTER_1, BOOSTER_2, BOOMERANG_HIT, COIN_COLLECT_FRONT_GLOW,
    ];

    /// <summary>Returns each effect once, in order of first appearance.</summary>
    public static IEnumerable<VFX_TYPE> Collect(LevelData level) => Always.Concat(OfCovers(level)).Concat(OfKinds(level)).Distinct();

    /// <summary>
    /// Pieces count whether they lie on the board at the start or can come out of a generator,
    /// directly or inside a generator entity.
    /// </summary>
    static IEnumerable<VFX_TYPE> OfKinds(LevelData level)
    {
        var chips = level.generatorsData.SelectMany(static generator => generator.chips.Concat(generator.generatorEntities.Select(static item => item.chip)))
            .Concat(level.chips);
        // Duplicates go before the lookup, so equal cells, and pieces of the same type, are looked
        // up once.
        return level.cells.Distinct().SelectMany(static cell => ObstacleKinds.Of(cell).Effects)
            .Concat(chips.Select(GameFieldChipData.GetType).Distinct().SelectMany(static type => PieceKinds.Of(type).Effects));
    }

    static VFX_TYPE[] OfCovers(LevelData level)
    {
        // The rules only show the glass over runes if they are a goal of the level.
        bool asksForRunes = level.goals.Exists(static goal => goal.type == GoalData.GOAL_TYPE.RUNE);
        // With a RUNE goal, the TILE mechanic yields GLASS_RUNE_1 and GLASS_RUNE_2 in place of
        // GLASS_1 and GLASS_2, never both pairs.
        return
        [
            .. If(LevelData.Mechanics.CLOUD, CLOUD),
            .. If(LevelData.Mechanics.HIDDEN_FIELD, HIDDEN_FIELD),
            .. If(LevelData.Mechanics.HARD_TILE, STRONG_TILE_1),
            .. asksForRunes ? If(LevelData.Mechanics.TILE, GLASS_RUNE_1, GLASS_RUNE_2) : If(LevelData.Mechanics.TILE, GLASS_1, GLASS_2),
            .. If(LevelData.Mechanics.ICE, CHIP_WEAK_BLOCK_1, CHIP_WEAK_BLOCK_2, CHIP_WEAK_BLOCK_TAP_1, CHIP_WEAK_BLOCK_TAP_2),
            .. If(LevelData.Mechanics.CHAIN, CHIP_BLOCK_1, CHIP_BLOCK_2),
            .. If(LevelData.Mechanics.AMBER, CHIP_BOX_1, CHIP_BOX_2, CHIP_BOX_3, CHIP_BOX_4, CHIP_BOX_5),
        ];

        // An empty array adds nothing when it is spread into the list above.
        VFX_TYPE[] If(LevelData.Mechanics mechanic, params VFX_TYPE[] effects) => level.HasMechanic(mechanic) ? effects : [];
    }
}
