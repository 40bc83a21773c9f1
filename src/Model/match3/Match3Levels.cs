using MessagePack;
using static match3.model.RuntimeModel;

namespace match3.model;

/// <summary>The tuning of the board.</summary>
[MessagePackObject]
public sealed class Match3Levels
{
    /// <summary>Number of levels in the game.</summary>
    [Key(1)] public int Quantity { get; set; }

    [Key(2)] public RuntimeModel? Runtime { get; set; }

    /// <summary>Help after bought moves.</summary>
    [Key(4)] public Adjustment HelpAfterPurchaseAdjustment { get; set; } = Adjustment.HELP2;

    [Key(5)] public Adjustment LuckyDayAdjustment { get; set; } = Adjustment.HELP2;
    [Key(6)] public Adjustment LuckyBuyAdjustment { get; set; } = Adjustment.HELP2;

    /// <summary>The values of mechanics for the move search.</summary>
    [Key(7)] public Match3Mechanics? Mechanics { get; set; }

    /// <summary>A drag longer than this, in cells, becomes a swap.</summary>
    [Key(8)] public float MinDeltaMoveToSwapAction { get; set; } = 0.3f;

    /// <summary>Maximum number of seconds that a MULTI waits.</summary>
    [Key(9)] public float MultiActivationDelayMax { get; set; } = 0.7f;

    [Key(10)] public float FallBounceDuration { get; set; }
    [Key(11)] public float FallHalfAcceleration { get; set; } = 23;
    [Key(12)] public float FallTimeOffset { get; set; } = 0.1f;
    [Key(13)] public float FallExitDelayRatio { get; set; } = 0.3f;
    [Key(14)] public Adjustment GoldenMultiAdjustment { get; set; } = Adjustment.HARD1;
    [Key(15)] public Adjustment StartBoostersAdjustment { get; set; } = Adjustment.HARD1;
    [Key(16)] public FallSettings Fall { get; set; } = new();

    /// <summary>Seconds that a piece must rest before it can match in a cascade.</summary>
    [Key(17)] public float MatchAfterFallDelay { get; set; } = 0.2f;

    /// <summary>Size of the area around a cell's centre in which a drag counts, as a share of the cell.</summary>
    [Key(18)] public float AllowedCellInputArea { get; set; } = 0.9f;

    [Key(19)] public AttackSettings Attack { get; set; } = new();
    [Key(20)] public float StartBoosterLinearHorizontalChance { get; set; } = 0.75f;
    [Key(21)] public PropellerSettings Propeller { get; set; } = new();

    /// <summary>Settings after a streak, and after a longer one.</summary>
    [Key(22)] public Adjustment GlobalRuntimeAdjustment_1 { get; set; } = Adjustment.HARD1;
    [Key(23)] public Adjustment GlobalRuntimeAdjustment_2 { get; set; } = Adjustment.HARD2;

    public int GetNextLevelIdent(int currentLevel) => currentLevel < Quantity ? currentLevel + 1 : Quantity;

    /// <summary>How pieces fall: cells and seconds.</summary>
    [MessagePackObject]
    public sealed class FallSettings
    {
        [Key(0)] public float AccelerationDown { get; set; } = 46;
        [Key(1)] public float StartSpeedDown { get; set; } = 4.6f;
        [Key(2)] public float LimitSpeedDown { get; set; } = 30;
        [Key(3)] public float AccelerationDiagonal { get; set; } = 40;
        [Key(4)] public float StartSpeedDiagonal { get; set; } = 7;
        [Key(5)] public float LimitSpeedDiagonal { get; set; } = 100;

        /// <summary>Share of a step during which the piece still blocks the cell that it leaves.</summary>
        [Key(6)] public float ExitDelayRatio { get; set; } = 0.3f;

        [Key(7)] public float DiagonalEnterSpeedConversion { get; set; } = 1;
        [Key(8)] public float DiagonalExitSpeedConversion { get; set; } = 1;
        [Key(9)] public float DiagonalTurnSpeedConversion { get; set; } = 1;

        /// <summary>A change of direction only affects the speed above this.</summary>
        [Key(10)] public float SpeedConversionThreshold { get; set; } = 15;
    }

    /// <summary>Seconds until an attack reaches its first cell, and from cell to cell.</summary>
    [MessagePackObject]
    public sealed class AttackSettings
    {
        [Key(0)] public float LineStartDelay { get; set; }
        [Key(1)] public float LineTransitDelay { get; set; } = 0.044f;
        [Key(2)] public float BombStartDelay { get; set; } = 0.03f;
        [Key(3)] public float BombTransitDelay { get; set; } = 0.03f;
        [Key(4)] public float BombBombStartDelay { get; set; } = 1.1f;
        [Key(5)] public float BombBombTransitDelay { get; set; } = 0.05f;
    }

    /// <summary>How rockets fly: cells and seconds.</summary>
    [MessagePackObject]
    public sealed class PropellerSettings
    {
        [Key(0)] public float StartSpeed { get; set; } = 5;
        [Key(1)] public float StartDuration { get; set; } = 0.2f;

        /// <summary>Seconds between the three rockets of a pair.</summary>
        [Key(2)] public float StartTrippleInterval { get; set; }

        [Key(3)] public float SpeedMin { get; set; } = 0.1f;
        [Key(4)] public float SpeedNorm { get; set; } = 12;
        [Key(5)] public float SpeedMax { get; set; } = 20;
        [Key(6)] public float FlyDurationMin { get; set; } = 0.5f;
        [Key(7)] public float FlyDurationNorm { get; set; } = 1;
        [Key(8)] public float FlyDurationMax { get; set; } = 5;
        [Key(9)] public float AttackDuration { get; set; } = 0.2f;
        [Key(10)] public float ProximityDuration { get; set; } = 0.3f;
        [Key(11)] public float ProximityDistance { get; set; } = 2;
        [Key(12)] public float AccelerationMin { get; set; } = 10;
        [Key(13)] public float AccelerationNorm { get; set; } = 40;
        [Key(14)] public float AccelerationMax { get; set; } = 200;
        [Key(15)] public float ScaleMax { get; set; } = 1.5f;
        [Key(16)] public float ZtoY { get; set; }

        /// <summary>Distance from a border, in cells, within which a starting rocket turns away.</summary>
        [Key(17)] public int BorderAvoidDistance { get; set; } = 1;
        [Key(18)] public float BorderAvoidAngle { get; set; } = 0.1f;
    }
}
