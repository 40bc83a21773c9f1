using match3.model;
using model.config;
using static match3.model.GoalData;
using static match3.model.VFX_TYPE;

namespace match3.view.effects;

/// <summary>The sounds that belong to effects.</summary>
public static class EffectSounds
{
    /// <summary>Something breaks; None for effects that others give a sound to.</summary>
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
        StatueCrack_1 => AudioClipType.StatueDestruction,
        StatueCrack_2 or StatueCrack_3 => AudioClipType.StatueDamage,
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

    /// <summary>A hit on an obstacle that stands several of them.</summary>
    /// <param name="grade">The hits that are left; 0 is the end.</param>
    public static AudioClipType OfHit(GameFieldCellData.TYPE obstacle, uint grade) => (obstacle, grade) switch
    {
        (GameFieldCellData.TYPE.PENDANT_BOX, 1) => AudioClipType.PendantBoxDamageGrade1,
        (GameFieldCellData.TYPE.PENDANT_BOX, 2) => AudioClipType.PendantBoxDamageGrade2,
        (GameFieldCellData.TYPE.PENDANT_BOX, 3) => AudioClipType.PendantBoxDamageGrade3,
        (GameFieldCellData.TYPE.PENDANT_BOX, _) => AudioClipType.PendantBoxDestroy,
        (GameFieldCellData.TYPE.FRIDGE, 1) => AudioClipType.FridgeDamage3,
        (GameFieldCellData.TYPE.FRIDGE, 2) => AudioClipType.FridgeDamage2,
        (GameFieldCellData.TYPE.FRIDGE, 3) => AudioClipType.FridgeDamage1,
        (GameFieldCellData.TYPE.FRIDGE, _) => AudioClipType.FridgeDestruction,
        (GameFieldCellData.TYPE.SAFE, 1) => AudioClipType.SafeDamage5,
        (GameFieldCellData.TYPE.SAFE, 2) => AudioClipType.SafeDamage4,
        (GameFieldCellData.TYPE.SAFE, 3) => AudioClipType.SafeDamage3,
        (GameFieldCellData.TYPE.SAFE, 4) => AudioClipType.SafeDamage2,
        (GameFieldCellData.TYPE.SAFE, 5 or 6) => AudioClipType.SafeDamage1,
        (GameFieldCellData.TYPE.SAFE, _) => AudioClipType.SafeDestruction,
        _ => AudioClipType.None,
    };

    /// <summary>Something sets off to its goal.</summary>
    public static AudioClipType OfDeparture(GOAL_TYPE goalType) => goalType switch
    {
        GOAL_TYPE.PENDANT => AudioClipType.PendantOutlet,
        GOAL_TYPE.FISH => AudioClipType.FishOutlet,
        GOAL_TYPE.FLOATER => AudioClipType.DuckDestruction,
        GOAL_TYPE.RUBY => AudioClipType.RubyDestruction,
        _ => AudioClipType.None,
    };
}
