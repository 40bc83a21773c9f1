using System.Numerics;
using match3.model;
using match3.view.animations;
using model.config;
using static match3.view.animations.AnimationType;

namespace match3.view;

/// <summary>Timing and looks of the board, in seconds of game time and in units of which a cell has 128.</summary>
public static class GameFieldViewConfig
{
    /// <summary>
    /// Seconds by which the view is behind the rules. Every step of a fall is then known in time, so that pieces never stop between two cells.
    /// </summary>
    public const double FallDelay = 0.045;

    /// <summary>Pieces drop onto a new board column by column, starting in the middle.</summary>
    public const float EntranceDuration = 0.35f, EntranceColumnDelay = 0.025f, EntranceRowDelay = 0.008f;

    public const float DestroyDuration = 0.15f;
    public const float UnblockBounceDuration = 0.25f;
    public const float HighlightDuration = 0.25f;
    public const float FailSwapForce = 30;
    public const float FailSwapDuration = 0.25f;
    public const float FailSwapElasticity = 0.5f;
    public const float SingleHintScale = 1.2f;
    public const float SwapHintDistance = 15;
    public const float ShuffleDuration = 0.9f;
    public const float ShuffleOverShoot = 1.05f;

    /// <summary>Size of a piece below a blocker.</summary>
    public const float BLOCKED_SCALE = 0.95f;

    /// <summary>Size of the piece that the player swaps, which passes in front of the other one.</summary>
    public const float SwapUpScale = 1.1f;
    public const float SwapDownScale = 0.9f;
    public const float SwapDepth = 1.02f;

    /// <summary>Size of a touched piece.</summary>
    public const float HintScale = 1.1f;

    public const string GAMEFIELD_LAYER = "Gamefield";

    /// <summary>Layer above the board and its effects.</summary>
    public const string VFX_ABOVE_LAYER = "Match3_above";

    public const int CHIP_SORTING_ORDER = 1;
    public const int HINT_SORTING_ORDER = 1000;

    /// <summary>Initial size of pieces that come out of a generator.</summary>
    public static readonly Vector2 GeneratorSpawnScale = new(0.75f, 0.85f);

    static readonly PerGame<float> FirstStepDelay = new(static () => 0);

    public static float GeneratorSpawnDuration => FirstStepDelay.Value * 0.5f;
    public static float GeneratorSpawnDelay => FirstStepDelay.Value * 0.75f;

    /// <summary>Sets the speed of falling pieces for the next level.</summary>
    public static void InitLevel(GameFieldFall fall) => FirstStepDelay.Value = fall.FirstStepDelay;

    /// <summary>Returns the animations that prevent this one from starting.</summary>
    public static AnimationType BlockAnimations(AnimationType started) => started switch
    {
        HIGHLIGHT => FALL | HIT_BOUNCE | UNBLOCK_BOUNCE,
        MATCH_HINT or HIT_BOUNCE => FALL,
        IMPULSE => FALL | IMPULSE | SWAP | FAIL_SWAP,
        FAIL_SWAP => FALL | SWAP | FAIL_SWAP,
        _ => NONE,
    };

    /// <summary>Returns the animations that end when this one starts. Of a fall, only the bounce at its end.</summary>
    public static AnimationType KillAnimations(AnimationType started) => started switch
    {
        FALL => FALL | HIGHLIGHT | MATCH_HINT | IMPULSE | HIT_BOUNCE | SWAP | FAIL_SWAP | UNBLOCK_BOUNCE,
        MATCH_HINT or SHUFFLE or UNBLOCK_BOUNCE => HIGHLIGHT,
        HIT_BOUNCE => HIT_BOUNCE | UNBLOCK_BOUNCE,
        SWAP => HIGHLIGHT | MATCH_HINT | IMPULSE | SWAP | FAIL_SWAP,
        FAIL_SWAP => HIGHLIGHT | MATCH_HINT | IMPULSE,
        _ => NONE,
    };
}
