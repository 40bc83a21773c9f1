/*
 * Holds the timings and sizes of the match-three board as constants, next to a small set of values
 * that can change while the program runs. The constants are compiled into the code that uses them,
 * so another assembly sees a new number only after it is rebuilt. The changeable values sit in a
 * private Values object, which the properties read and write through Now. The board size can be
 * set from outside only with InitLevel, while the other values have public setters. Until
 * something is set, the initialisers in Values apply.
 */
using model.config;

namespace match3.model;

/// <summary>Timing and sizes shared by rules and views, and the size of the current board.</summary>
public static class GameFieldConfig
{
    public const int GAME_FIELD_CELL_SIZE = 128;
    public const int GAME_FIELD_CELL_SIZE_HALF = 64;
    /// <summary>
    /// A quarter of a cell: 128 / 4 = 32. Unlike the two sizes above it is a float, so a division
    /// by it keeps the fraction.
    /// </summary>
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
    /// <summary>
    /// At 60 frames per second, 0.3 s lasts 18 frames.
    /// </summary>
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

    /// <summary>
    /// Equal to POPCORN_MACHINE_DESTROY_DURATION, but a separate number: changing one leaves the
    /// other as it is.
    /// </summary>
    public const float POPCORN_MACHINE_GRADE3_ANIMATION_DURATION = 1.8f;
    public const float POPCORN_MACHINE_REMOVE_VISUAL_DELAY = 0.4f;
    public const float POPCORN_BAG_FLY_DURATION = 0.5f;

    /// <summary>Oysters stop flipping when no more than this many moves are left.</summary>
    public const int OysterStopFlippingAfterMovesLeft = 2;

    public const float OysterCloseDuration = 0.31666666f;
    /// <summary>
    /// 28 sixtieths of a second against 19 for closing, so opening takes 0.15 s longer.
    /// </summary>
    public const float OysterOpenDuration = 0.46666667f;
    public const float UMBRELLA_DESTROY_DURATION = 1;
    /// <summary>
    /// This time, the speed of 40 and the delay of 0.26 match those of the popcorn machine. They
    /// are separate literals, so a change that should affect both mechanics has to be made twice.
    /// </summary>
    public const float UMBRELLA_DROPS_FLY_BASE_TIME = 0.55f;

    /// <summary>Cells per second.</summary>
    public const float UBMRELLA_LAUNCH_DROPS_FLY_SPEED = 40;

    public const float UMBRELLA_LAUNCH_DROPS_DELAY = 0.26f;
    public const float UMBRELLA_ACTIVATION_DELAY_MAX = 1.3f;
    /// <summary>
    /// Lower end of a range of 0.8 s. Keep it at or below UMBRELLA_ACTIVATION_DELAY_MAX.
    /// </summary>
    public const float UMBRELLA_ACTIVATION_DELAY_MIN = 0.5f;
    public const float KEY_FLY_TIME = 0.6f;
    public const float TOWEL_ROLL_UP_DESTROY_DELAY = 0.04f;

    /// <summary>
    /// The field itself is assigned once; what changes is the content of the Values object behind
    /// it. The lambda supplies an object with the default values.
    /// </summary>
    static readonly PerGame<Values> Running = new(static () => new Values());

    /// <summary>
    /// Fetched again on each access, so no property holds on to an older object. Values has to stay
    /// a class: the setters assign to fields of the returned object, which the compiler rejects for
    /// a struct returned by a property.
    /// </summary>
    static Values Now => Running.Value;

    /// <summary>Size of the board on the screen. Other boards have their own.</summary>
    public static int FieldWidth { get => Now.FieldWidth; private set => Now.FieldWidth = value; }
    /// <summary>
    /// The setter is private so that width and height change together, in InitLevel.
    /// </summary>
    public static int FieldHeight { get => Now.FieldHeight; private set => Now.FieldHeight = value; }

    /// <summary>Speed of the next level.</summary>
    public static float TimeScale { get => Now.TimeScale; set => Now.TimeScale = value; }

    /// <summary>Milliseconds of a short vibration.</summary>
    public static long ShortVibrationDuration { get => Now.ShortVibrationDuration; set => Now.ShortVibrationDuration = value; }
    /// <summary>
    /// The short, medium and long durations all start at 40 ms, so they differ only after one of
    /// them has been set.
    /// </summary>
    public static long MediumVibrationDuration { get => Now.MediumVibrationDuration; set => Now.MediumVibrationDuration = value; }
    public static long LongVibrationDuration { get => Now.LongVibrationDuration; set => Now.LongVibrationDuration = value; }

    /// <summary>Milliseconds of each pulse of a repeated vibration.</summary>
    public static long CycledVibrationDuration { get => Now.CycledVibrationDuration; set => Now.CycledVibrationDuration = value; }

    /// <summary>Seconds between the pulses.</summary>
    public static float CycledVibrationCooldown { get => Now.CycledVibrationCooldown; set => Now.CycledVibrationCooldown = value; }

    public static float LowShakeFieldDuration { get => Now.LowShakeFieldDuration; set => Now.LowShakeFieldDuration = value; }
    public static float LowShakeFieldForce { get => Now.LowShakeFieldForce; set => Now.LowShakeFieldForce = value; }
    public static int LowShakeFieldVibrato { get => Now.LowShakeFieldVibrato; set => Now.LowShakeFieldVibrato = value; }
    public static float LowShakeFieldElasticity { get => Now.LowShakeFieldElasticity; set => Now.LowShakeFieldElasticity = value; }
    public static float HighShakeFieldDuration { get => Now.HighShakeFieldDuration; set => Now.HighShakeFieldDuration = value; }
    public static float HighShakeFieldForce { get => Now.HighShakeFieldForce; set => Now.HighShakeFieldForce = value; }
    public static int HighShakeFieldVibrato { get => Now.HighShakeFieldVibrato; set => Now.HighShakeFieldVibrato = value; }
    public static float HighShakeFieldElasticity { get => Now.HighShakeFieldElasticity; set => Now.HighShakeFieldElasticity = value; }

    /// <summary>
    /// Replaces only the board size. The time scale, vibration and shake values keep whatever was
    /// set before, so they carry over from one level to the next unless a caller resets them.
    /// </summary>
    public static void InitLevel(int fieldWidth, int fieldHeight)
    {
        FieldWidth = fieldWidth;
        FieldHeight = fieldHeight;
    }

    /// <summary>Values that levels and testers can change.</summary>
    sealed class Values
    {
        /// <summary>
        /// The board starts as large as the viewport, 12 by 9 cells, and can differ from it once
        /// InitLevel has run.
        /// </summary>
        public int FieldWidth = GAME_FIELD_VIEWPORT_WIDTH;
        public int FieldHeight = GAME_FIELD_VIEWPORT_HEIGHT;
        public float TimeScale = 1;
        public long ShortVibrationDuration = 40;
        public long MediumVibrationDuration = 40;
        public long LongVibrationDuration = 40;
        public long CycledVibrationDuration = 40;
        /// <summary>
        /// In seconds, although the pulse length is in milliseconds. A pulse of 40 ms and a pause
        /// of 45 ms make a cycle of 85 ms.
        /// </summary>
        public float CycledVibrationCooldown = 0.045f;
        public float LowShakeFieldDuration = 0.2f;
        public float LowShakeFieldForce = 27;
        public int LowShakeFieldVibrato = 8;
        public float LowShakeFieldElasticity = 0.9f;
        /// <summary>
        /// Both shakes last equally long by default. The high one differs by its force, 30 against
        /// 27, its vibrato, 15 against 8, and its elasticity, 1 against 0.9.
        /// </summary>
        public float HighShakeFieldDuration = 0.2f;
        public float HighShakeFieldForce = 30;
        public int HighShakeFieldVibrato = 15;
        public float HighShakeFieldElasticity = 1;
    }
}
