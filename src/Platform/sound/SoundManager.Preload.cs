using model.config;
using static model.config.AudioClipType;
using Mechanics = match3.model.LevelData.Mechanics;

namespace sound;

public static partial class SoundManager
{
    /// <summary>What <see cref="Preload"/> makes ready for the world and its like, each so many times.</summary>
    static readonly (AudioClipType Clip, int Count)[] MetaClips =
    [
        (day_meta, 1), (window_open, 1), (window_close, 1), (ui_window_close, 1), (interface_button, 1), (progressbar, 1), (swap, 1),
        (reward_confetti, 1), (reward_jingle_v2, 1), (reward_appear, 1), (reward_fly, 1), (reward_target, 1), (star, 1), (gold, 1),
        (mg_puzzle_put, 1), (mg_deductive_reward, 1), (mg_deductive_right1, 1), (mg_deductive_right2, 1), (mg_deductive_right3, 1),
        (mg_deductive_wrong, 1), (tablet_chars, 1),
    ];

    /// <summary>The sounds that every level needs, and how many of each may sound at a time.</summary>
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

    /// <summary>For a level with that mechanic, each five times.</summary>
    static readonly Dictionary<Mechanics, AudioClipType[]> M3MechanicClips = new()
    {
        [Mechanics.BOX] = [BoxTap, BoxDamage, BoxDestruction],
        [Mechanics.TILE] = [TileDamage, TileDestruction],
        [Mechanics.PENDANT] = [PendantTap, PendantOutlet],
        [Mechanics.RUNE] = [IdolDamage, IdolDestruction],
        [Mechanics.FISH] = [FishTap, FishOutlet],
        [Mechanics.COCKTAIL] = [CupcakeTap, CupcakeDestruction],
        [Mechanics.PINATA] = [PinataTap, PinataDamage, PinataDestruction],
        [Mechanics.FLOATER] = [DuckTap, DuckDamage, DuckDestruction],
        [Mechanics.COCONUT] = [CoconutTap, CoconutDamage, CoconutDestruction],
        [Mechanics.RUBY] = [RubyDestruction],
        [Mechanics.CRAB_IN_SUB] = [HelmetWithCrabTap, HelmetWithCrabDamage, HelmetWithCrabDestruction],
        [Mechanics.STATUE] = [StatueTap, StatueDamage, StatueDestruction],
        [Mechanics.FLOWER_BED] = [FlowerbedTap, FlowerbedDamage, FlowerbedDestruction],
        [Mechanics.BALL] = [BallTap, BallDestruction],
        [Mechanics.CAMERA] = [CameraTap, CameraDamage],
        [Mechanics.CLOUD] = [CloudDestruction],
        [Mechanics.ICE_CREAM] = [IceCreamTap, IceCreamDamage1, IceCreamDamage2, IceCreamDestruction],
        [Mechanics.CAKE] = [BoxTap, BoxOfCandiesDamage, BoxOfCandiesDestruction],
        [Mechanics.HARD_TILE] = [TileDestruction],
        [Mechanics.MINIBAR] = [MinibarTap, MinibarDamage, MinibarDestruction],
        [Mechanics.BELL] = [VaseTap, VaseDestruction],
        [Mechanics.COLOR_BOX] = [BoxTap, BoxDamage, BoxDestruction],
        [Mechanics.PENDANT_BOX] = [CaseOfPendantsTap],
        [Mechanics.FLOWER_POT] = [PotOfFlowersTap, PotOfFlowersDamage, PotOfFlowersDestruction],
        [Mechanics.CHEST] = [ChestWithKeyChestTap, ChestWithKeyChestDestruction, ChestWithKeyKeyTap, ChestWithKeyKeyDestruction],
        [Mechanics.TOWEL] = [TowelTap, TowelDamage, TowelDestruction],
        [Mechanics.FRIDGE] = [FridgeTap, FridgeDamage1, FridgeDamage2, FridgeDamage3, FridgeDestruction],
        [Mechanics.GEODE] = [GeodeTap, GeodeDamage, GeodeDestruction],
        [Mechanics.OYSTER] = [ShellTap, ShellOpen, ShellDestruction],
        [Mechanics.MAT] = [MatTap, MatDamage, MatDestruction],
        [Mechanics.MONKEY] = [NekoCatTap, NekoCatDamage],
        [Mechanics.SAFE] = [SafeTap, SafeDamage1, SafeDamage2, SafeDamage3, SafeDamage4, SafeDamage5, SafeDestruction, SafeMoneyMark],
        [Mechanics.AMBER] = [AmberDamage, AmberDestruction],
        [Mechanics.CHAIN] = [ChainTap, ChainDamage, ChainDestruction],
        [Mechanics.ICE] = [IceTap, IceDamage, IceDestruction],
        [Mechanics.POPCORN] = [PopcornBagTap, PopcornBagDamage, PopcornBagDestruction, PopcornMachineTap, PopcornMachineDestruction],
        [Mechanics.HIDDEN_FIELD] = [HiddenFieldDestruction],
        [Mechanics.CARPET] = [CarpetDistribution],
        [Mechanics.UMBRELLA] = [UmbrellaTap, UmbrellaDamage, UmbrellaDestructionSpin, UmbrellaDestructionExplosion, UmbrellaDestructionMagicSplash],
        [Mechanics.MK] = [mk_drop],
    };
}
