using match3.model;
using model.config;
using static match3.model.VFX_TYPE;

namespace match3.view.effects;

/// <summary>The sounds that belong to effects.</summary>
public static class EffectSounds
{
    /// <summary>Returns the sound of something that breaks, or None if the sound is played elsewhere.</summary>
    public static AudioClipType OfDestruction(VFX_TYPE type) => type switch
    {
        GLASS_1 or STRONG_TILE_1 => AudioClipType.TileDestruction,
        GLASS_2 => AudioClipType.TileDamage,
        CHIP_BLOCK_1 => AudioClipType.ChainDestruction,
        CHIP_BLOCK_2 => AudioClipType.ChainDamage,
        WALL_1 or COLOR_BOX_1 => AudioClipType.BoxDestruction,
        WALL_2 or WALL_3 or WALL_4 or WALL_5 or COLOR_BOX_2 or COLOR_BOX_3 => AudioClipType.BoxDamage,
        StoneCrack_1 => AudioClipType.stone_break_2,
        StoneCrack_2 => AudioClipType.stone_break_1,
        CLOUD => AudioClipType.CloudDestruction,
        MINIBAR_CUP => AudioClipType.MinibarDamage,
        GLASS_RUNE_1 or GLASS_RUNE_2 => AudioClipType.IdolDamage,
        BUSH_1 => AudioClipType.FlowerbedDestruction,
        BUSH_2 => AudioClipType.FlowerbedDamage,
        WATER_DESTROY => AudioClipType.bubble_break_1,
        CAMERA_2 => AudioClipType.CameraDamage,
        MONKEY_DESTROY => AudioClipType.NekoCatDamage,
        _ => AudioClipType.None,
    };
}
