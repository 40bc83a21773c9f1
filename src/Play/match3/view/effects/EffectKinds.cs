using match3.model;
using static match3.model.VFX_TYPE;

namespace match3.view.effects;

/// <summary>Properties of the kinds of effects: how many are needed, and how long they last.</summary>
public static class EffectKinds
{
    const int UsualCount = 30;

    /// <summary>Returns how many to create before the game begins. A golden MULTI changes its colour more often.</summary>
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

    /// <summary>Returns the seconds until an effect goes back to its pool, or 0 if its view decides.</summary>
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

    /// <summary>Whether the effect is attached to another node while in use, and must be moved back.</summary>
    public static bool IsBorrowed(VFX_TYPE type) => type is CHEST_IDLE or TRAIL_MT_SF or KEY or GEM_TRAIL or TRAIL_SB or POPCORN_SEED_TRAIL;
}
