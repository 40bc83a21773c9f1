using model.config;
using static model.config.AudioClipType;
using Mechanics = match3.model.LevelData.Mechanics;

namespace sound;

public static partial class SoundManager
{
    /// <summary>The sounds that <see cref="PreloadMetaSound"/> loads for the town and similar scenes, with the number of instances.</summary>
    static readonly (AudioClipType Clip, int Count)[] MetaClips =
    [
        (day_meta, 1), (window_open, 1), (window_close, 1), (ui_window_close, 1), (interface_button, 1), (progressbar, 1), (swap, 1),
        (reward_confetti, 1), (reward_jingle_v2, 1), (reward_appear, 1), (reward_fly, 1), (reward_target, 1), (star, 1), (gold, 1),
        (mg_puzzle_put, 1), (mg_deductive_reward, 1), (mg_deductive_right1, 1), (mg_deductive_right2, 1), (mg_deductive_right3, 1),
        (mg_deductive_wrong, 1), (tablet_chars, 1),
    ];

    /// <summary>The sounds for every level, with the number of instances that can play at the same time.</summary>
    static readonly (AudioClipType Clip, int Count)[] M3Clips =
    [
        (day_match, 1), (GoalScore, 5), (GoalCompletion, 5), (RegularPlace, 30), (BoosterApperance, 1), (BoomerangActivation, 1),
        (HammerActivation, 1), (ShakerActivation, 1), (MultiCraft, 5), (MultiStart, 5), (MultiLoop, 5), (MultiExplosion, 5),
        (MultiMultiActivation, 5), (MultiGoldenMultiGoldenActivation, 1), (BombCraft, 5), (BombActivation, 10), (BombBombExplosion, 5),
        (BombLinearActivation, 5), (BombMultiExplosion, 5), (LinearCraft, 5), (LinearActivation, 5), (LinearMultiLaunch, 5),
        (RocketCraft, 5), (PropellerLaunch, 5), (PropellerMultiLaunch, 5), (PropellerSpin, 5), (PropellerTargetHit, 5),
        (RegularMatch, 5), (AutoMatch1, 5), (AutoMatch2, 5), (AutoMatch3, 5), (AutoMatch4, 5), (AutoMatch5, 5), (ShootingRangeTap, 5),
        (ShootingRangeDamage, 5), (ShootingRangeExplosion, 5), (CoinDestruction, 10), (prelose_cloud_popup, 1), (TC, 1), (sss, 1),
        (cloud_spawn, 1), (level_start_after_lose, 1), (reward_confetti, 1), (win_jingle, 1), (win_long, 1),
    ];

    /// <summary>Additional sounds for levels with certain covers. Pieces and obstacles name their own.</summary>
    static readonly Dictionary<Mechanics, AudioClipType[]> CoverClips = new()
    {
        [Mechanics.TILE] = [TileDamage, TileDestruction],
        [Mechanics.RUNE] = [IdolDamage, IdolDestruction],
        [Mechanics.CLOUD] = [CloudDestruction],
        [Mechanics.HARD_TILE] = [TileDestruction],
        [Mechanics.TOWEL] = [TowelTap, TowelDamage, TowelDestruction],
        [Mechanics.MAT] = [MatTap, MatDamage, MatDestruction],
        [Mechanics.AMBER] = [AmberDamage, AmberDestruction],
        [Mechanics.CHAIN] = [ChainTap, ChainDamage, ChainDestruction],
        [Mechanics.ICE] = [IceTap, IceDamage, IceDestruction],
        [Mechanics.HIDDEN_FIELD] = [HiddenFieldDestruction],
        [Mechanics.CARPET] = [CarpetDistribution],
        [Mechanics.MK] = [mk_drop],
    };
}
