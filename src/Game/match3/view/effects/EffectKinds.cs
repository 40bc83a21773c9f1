/*
 * Answers fixed questions about kinds of effects from one table and three switches, and keeps no
 * state that changes during play. Of turns a mechanic into the kinds it may ask for, GetInitCount
 * says how many of a kind to make beforehand, GetStaticDuration how long one lasts, and IsBorrowed
 * whether it is attached elsewhere while in use. The four do not check each other, so a new kind
 * has to be considered in each. One that is left out of the switches still gets an answer: 30 made
 * beforehand, a duration of 0, and not borrowed.
 */
using match3.model;
using static match3.model.VFX_TYPE;

namespace match3.view.effects;

/// <summary>What is fixed about the kinds of effects: which mechanic needs them, how many at a time, and how long they last.</summary>
public static class EffectKinds
{
    /// <summary>
    /// The count for a kind that no arm of GetInitCount catches, such as BOMB or FLY. Arms are
    /// tried from the top, and a guard that fails lets the kind fall through to this number. With
    /// isGold true, MULTI gives 0 while MULTI_GOLD misses its guarded arm and gets 30; with isGold
    /// false it is the other way round. So just one of the two is stocked for a level, and removing
    /// a guard would stock neither or both.
    /// </summary>
    const int UsualCount = 30;

    /// <summary>
    /// A mechanic without an entry yields an empty list from Of, not an error. The DEFAULT kinds
    /// are not mixed into the other entries, so a caller that wants them has to ask for DEFAULT as
    /// well. A kind may stand under more than one mechanic: DONUT reuses SUITCASE_1 to SUITCASE_3
    /// and JEODA_1, so the lists of SUITCASE and DONUT put together name three kinds twice.
    /// GOAL_ICON, COIN_ICON and ICON have a count in GetInitCount but belong to no mechanic here.
    /// </summary>
    static readonly Dictionary<MECHANICS, VFX_TYPE[]> ByMechanic = new()
    {
        [MECHANICS.DEFAULT] =
        [
            COLOR, METKA, SF_SWAP, SF_ACTIVATION, SF_FRAME, BOMB, BOMB_COLORED, LINEAR, LINEAR_COLORED, MULTI, FLY, FLY_FLY,
            FLY_ATTACK, PROPELER, TRAIL_MT_SF, FLY_MINI, MULTI_LINE, MULTI_PRE, MULTI_PRE_SF, MULTI_MULTI, MULTI_GOLD,
            MULTI_GOLD_CHANGE, MULTI_MULTI_GOLD, LINEAR_CROSS, BOMB_BOMB, LINEAR_BOMB, LINEAR_BOMB_START, RESHUFFLE_DROPS,
            TRAIL_SB, SPAWN_SB, BOOSTER_1, BOOSTER_2, BOOMERANG_HIT, COIN_COLLECT_FRONT_GLOW,
        ],
        [MECHANICS.WALL] = [WALL_1, WALL_2, WALL_3, WALL_4, WALL_5],
        [MECHANICS.COLOR_BOX] = [COLOR_BOX_1, COLOR_BOX_2, COLOR_BOX_3],
        [MECHANICS.STRONG_TILE] = [STRONG_TILE_1],
        [MECHANICS.GLASS_RUNE] = [GLASS_RUNE_1, GLASS_RUNE_2],
        [MECHANICS.GLASS] = [GLASS_1, GLASS_2],
        [MECHANICS.STONE] = [StoneCrack_1, StoneCrack_2, StoneCrack_3],
        [MECHANICS.STATUE] = [StatueCrack_1, StatueCrack_2, StatueCrack_3],
        [MECHANICS.FLOWER_BED] = [BUSH_1, BUSH_2],
        [MECHANICS.CAMERA] = [CAMERA_2],
        [MECHANICS.CAKE] = [PIE],
        [MECHANICS.MINIBAR] = [MINIBAR_CUP],
        [MECHANICS.PENDANT_BOX] = [GEM_TRAIL, GEM_SPAWN],
        [MECHANICS.FLOWERPOT] = [FLOWERPOT_HIT, FLOWERPOT_DESTROY, FLOWERPOT_SPAWN],
        [MECHANICS.CHEST] = [VFX_TYPE.CHEST, KEY, CHEST_IDLE],
        [MECHANICS.CLOUD] = [VFX_TYPE.CLOUD],
        [MECHANICS.MONKEY] = [MONKEY_DESTROY],
        [MECHANICS.HIDDEN_FIELD] = [VFX_TYPE.HIDDEN_FIELD],
        [MECHANICS.CHIP_WEAK_BLOCK] = [CHIP_WEAK_BLOCK_1, CHIP_WEAK_BLOCK_2, CHIP_WEAK_BLOCK_TAP_1, CHIP_WEAK_BLOCK_TAP_2],
        [MECHANICS.CHIP_BOX] = [CHIP_BOX_1, CHIP_BOX_2, CHIP_BOX_3, CHIP_BOX_4, CHIP_BOX_5],
        [MECHANICS.CHIP_BLOCK] = [CHIP_BLOCK_1, CHIP_BLOCK_2],
        [MECHANICS.CRAB] = [WATER_DESTROY],
        [MECHANICS.BOTTLE] = [BOTTLE_BROKE_1, BOTTLE_BROKE_2],
        [MECHANICS.MIB] = [MIBCrack_1, MIBCrack_2, MIBCrackNoPerl_1, MIBCrackNoPerl_2, BUBBLES],
        [MECHANICS.DRUM] = [VFX_TYPE.DRUM],
        [MECHANICS.SUITCASE] = [SUITCASE_1, SUITCASE_2, SUITCASE_3],
        [MECHANICS.COMPASS] = [VFX_TYPE.COMPASS],
        [MECHANICS.JEODA] = [JEODA_1, JEODA_2],
        [MECHANICS.TIR] = [TIR_HIT],
        [MECHANICS.SAFE] = [SAFE_COLLECT_TEXT],
        [MECHANICS.POPCORN_BAG] = [POPCORN_BAG_1, POPCORN_BAG_2, POPCORN_SEED_TRAIL, POPCORN_SEED_DESTROY],
        [MECHANICS.DONUT] = [SUITCASE_1, SUITCASE_2, SUITCASE_3, JEODA_1],
        [MECHANICS.UMBRELLA] = [UMBRELLA_TARGET, UMBRELLA_TRAIL],
    };

    /// <summary>The effects that a mechanic may ask for.</summary>
    public static IReadOnlyList<VFX_TYPE> Of(MECHANICS mechanic) => ByMechanic.GetValueOrDefault(mechanic, []);

    /// <summary>How many are made before play begins; a golden MULTI changes its colour more often.</summary>
    public static int GetInitCount(VFX_TYPE type, bool isGold) => type switch
    {
        MULTI_GOLD when !isGold => 0,
        MULTI when isGold => 0,
        COLOR => 60,
        LINEAR_CROSS or BOMB_BOMB or LINEAR_BOMB or LINEAR_BOMB_START or RESHUFFLE_DROPS or CHEST_IDLE or TRAIL_SB or SPAWN_SB or TIR_HIT => 3,
        MULTI_GOLD_CHANGE => isGold ? 3 : 1,
        NONE or MULTI_MULTI or SF_FRAME or BOOSTER_2 or FLY_MINI or BUBBLES or BOOSTER_1 or MINIBAR_CUP or STRONG_TILE_1
            or COLOR_BOX_1 or COLOR_BOX_2 or COLOR_BOX_3 or SUITCASE_1 or SUITCASE_2 or SUITCASE_3 or GLASS_RUNE_1 or GLASS_RUNE_2
            or BUSH_1 or BUSH_2 or MULTI_MULTI_GOLD or BOOMERANG_HIT or GOAL_ICON or COIN_ICON or ICON => 1,
        _ => UsualCount,
    };

    /// <summary>Seconds until an effect goes back to its pool; 0 where its view decides.</summary>
    public static float GetStaticDuration(VFX_TYPE type) => type switch
    {
        BOMB => 2.6f,
        LINEAR or LINEAR_CROSS or LINEAR_BOMB or LINEAR_COLORED => 1.5f,
        COLOR => 1.2667f,
        SF_SWAP => 0.16666666f,
        BOMB_BOMB => 3.2333f,
        MULTI_MULTI => 3.7f,
        LINEAR_BOMB_START => 0.9f,
        GLASS_1 or GLASS_2 or GLASS_RUNE_1 or GLASS_RUNE_2 => 1.7f,
        CHIP_BLOCK_1 or CHIP_BLOCK_2 => 1,
        WALL_1 or WALL_2 or WALL_3 => 1.1f,
        BOTTLE_BROKE_1 or BOTTLE_BROKE_2 => 0.6f,
        FLY_ATTACK => 1,
        BUBBLES => 0.7f,
        MULTI_LINE => 1.2f,
        StatueCrack_1 or StatueCrack_2 or StatueCrack_3 => 0.75f,
        CHIP_BOX_1 or CHIP_BOX_2 or CHIP_BOX_3 or CHIP_BOX_4 or CHIP_BOX_5 => 1.7f,
        RESHUFFLE_DROPS or SPAWN_SB => 0.6f,
        BOOSTER_1 => 1.733f,
        VFX_TYPE.DRUM => 0.5f,
        PIE => 0.05f,
        MINIBAR_CUP => 0.85f,
        STRONG_TILE_1 => 0.5f,
        VFX_TYPE.COMPASS => 0.7833333f,
        SUITCASE_1 or SUITCASE_2 or SUITCASE_3 => 0.46666664f,
        FLOWERPOT_HIT => 1.5f,
        MULTI_MULTI_GOLD => 4.3f,
        KEY => 0.617f,
        BOMB_COLORED => 1.04f,
        TIR_HIT => 0.35f,
        MULTI_GOLD_CHANGE => 1.1f,
        POPCORN_BAG_1 => 0.5f,
        POPCORN_BAG_2 => 1,
        POPCORN_SEED_DESTROY => 0.7f,
        VFX_TYPE.HIDDEN_FIELD => 1.1f,
        UMBRELLA_TARGET => 0.75f,
        _ => 0,
    };

    /// <summary>While in use it hangs on something else and has to come home.</summary>
    public static bool IsBorrowed(VFX_TYPE type) => type is CHEST_IDLE or TRAIL_MT_SF or KEY or GEM_TRAIL or TRAIL_SB or POPCORN_SEED_TRAIL;
}
