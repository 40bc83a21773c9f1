namespace match3.model;

/// <summary>Timing and sizes shared by rules and views, and the size of the current board.</summary>
public static class GameFieldConfig
{
    public const int GAME_FIELD_CELL_SIZE = 128;
    public const int GAME_FIELD_CELL_SIZE_HALF = 64;
    public const float GAME_FIELD_CELL_SIZE_HALF_HALF = 32;

    /// <summary>The visible part of the board.</summary>
    public const int GAME_FIELD_VIEWPORT_WIDTH = 12;
    public const int GAME_FIELD_VIEWPORT_HEIGHT = 9;

    // In seconds, unless the name says otherwise.
    public const float ActivityCheckDelay = 0.1f;
    public const float MOVE_CHANGE_DELAY = 0.1f;
    public const float HINT_TIME = 0.25f;
    public const float HINT_MIDLE_DELAY = 0.7f;
    public const int HINT_REPEATS = 4;
    public const float NEXT_HINT_TIME = 3;
    public const float TOTAL_HINT_TIME = 3.467f;
    public const float MK_NEXT_HINT_TIME = 2;
    public const float SWAP_TIME = 0.15f;
    public const float FINISH_SCALE_TIME = 0.1f;
    public const float DESTROY_DELAY = 0.09f;
    public const float DESTROY_COLLECTABLE_DELAY_18_FRAME = 0.3f;
    public const float DESTROY_COLLECTABLE_DELAY_24_FRAME = 0.38333333f;
    public const float CREATE_SPEC_CHIP_TIME = 0.133f;
    public const float GOAL_FLY_TIME = 1;
    public const float GOAL_FLY_BASE_TIME = 0.6f;

    /// <summary>Cells per second.</summary>
    public const float GOAL_FLY_SPEED = 25;

    public const float RESHUFFLE_DURATION = 1.3f;
    public const float MULTI_PRELOSE_ANIMATION_DURATION = 1;
    public const float GOLDEN_DOUBLE_MULTI_BETWEEN_EXPLOSIONS_DELAY = 0.49f;
    public const float GOLDEN_MULTI_BETWEEN_BOMBS_INTERVAL = 0.6f;
    public const float POPCORN_MACHINE_DESTROY_DURATION = 1.8f;
    public const float POPCORN_MACHINE_LAUNCH_SEEDS_DELAY = 0.26f;
    public const float POPCORN_MACHINE_SEED_FLY_BASE_TIME = 0.55f;

    /// <summary>Cells per second.</summary>
    public const float POPCORN_MACHINE_LAUNCH_SEEDS_FLY_SPEED = 40;

    public const float POPCORN_MACHINE_GRADE3_ANIMATION_DURATION = 1.8f;
    public const float POPCORN_MACHINE_REMOVE_VISUAL_DELAY = 0.4f;
    public const float POPCORN_BAG_FLY_DURATION = 0.5f;

    /// <summary>Oysters stop flipping when no more than this many moves are left.</summary>
    public const int OysterStopFlippingAfterMovesLeft = 2;

    public const float OysterCloseDuration = 0.31666666f;
    public const float OysterOpenDuration = 0.46666667f;
    public const float UMBRELLA_DESTROY_DURATION = 1;
    public const float UMBRELLA_DROPS_FLY_BASE_TIME = 0.55f;

    /// <summary>Cells per second.</summary>
    public const float UBMRELLA_LAUNCH_DROPS_FLY_SPEED = 40;

    public const float UMBRELLA_LAUNCH_DROPS_DELAY = 0.26f;
    public const float UMBRELLA_ACTIVATION_DELAY_MAX = 1.3f;
    public const float UMBRELLA_ACTIVATION_DELAY_MIN = 0.5f;
    public const float KEY_FLY_TIME = 0.6f;
    public const float TOWEL_ROLL_UP_DESTROY_DELAY = 0.04f;

    /// <summary>Size of the board on the screen. Other boards have their own.</summary>
    public static int FieldWidth { get; private set; } = GAME_FIELD_VIEWPORT_WIDTH;
    public static int FieldHeight { get; private set; } = GAME_FIELD_VIEWPORT_HEIGHT;

    /// <summary>Speed of the next level.</summary>
    public static float TimeScale { get; set; } = 1;

    /// <summary>Milliseconds of a short vibration.</summary>
    public static long ShortVibrationDuration { get; set; } = 40;
    public static long MediumVibrationDuration { get; set; } = 40;
    public static long LongVibrationDuration { get; set; } = 40;

    /// <summary>Milliseconds of each pulse of a repeated vibration.</summary>
    public static long CycledVibrationDuration { get; set; } = 40;

    /// <summary>Seconds between the pulses.</summary>
    public static float CycledVibrationCooldown { get; set; } = 0.045f;

    public static float LowShakeFieldDuration { get; set; } = 0.2f;
    public static float LowShakeFieldForce { get; set; } = 27;
    public static int LowShakeFieldVibrato { get; set; } = 8;
    public static float LowShakeFieldElasticity { get; set; } = 0.9f;
    public static float HighShakeFieldDuration { get; set; } = 0.2f;
    public static float HighShakeFieldForce { get; set; } = 30;
    public static int HighShakeFieldVibrato { get; set; } = 15;
    public static float HighShakeFieldElasticity { get; set; } = 1;

    public static void InitLevel(int fieldWidth, int fieldHeight)
    {
        FieldWidth = fieldWidth;
        FieldHeight = fieldHeight;
    }
}
