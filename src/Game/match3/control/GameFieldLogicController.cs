using System.Collections;
using core;
using engine;
using match3.model;
using match3.rules;
using match3.view;
using match3.view.effects;
using services;

namespace match3.control;

/// <summary>
/// The control of a level on the screen, between its rules and all that is seen, heard and felt of them. The rules run on a
/// thread of their own; what they ask for is copied and follows on the main thread, delays counted from there.
/// </summary>
public sealed partial class GameFieldLogicController : BaseController, IGameFieldLogicController
{
    readonly GameFieldLogicCore _logicCore;
    IGameFieldScreen? _baseController;
    IGameFieldView? _viewController;
    LevelData? _levelData;
    volatile bool _disposed = true;

    public GameFieldLogicController()
    {
        _logicCore = new GameFieldLogicCore(this, autoplay: false, sendStatistics: !DebugMode,
            // Staged play repeats itself.
            new GameFieldSettings { Seed = Engine.Current.Random.Next() }) { MkController = MkController };
    }

    /// <summary>Lines up to this level are logged.</summary>
    public static int LogLevel { get; set; }

    /// <summary>The testers' board, without offers and help.</summary>
    public static bool DebugMode { get; set; }

    public static bool DisableSound { get; set; }

    /// <summary>Leaves out the effects of <see cref="DisabledVfxTypes"/> and logs all others.</summary>
    public static bool DisableVfx { get; set; }
    public static HashSet<VFX_TYPE> DisabledVfxTypes { get; } = [];

    /// <summary>The board itself, for whoever plays on it without the player.</summary>
    public GameFieldLogicCore LogicCore => _logicCore;

    public GameStatus Status { get; set; }
    public GameFieldMkController MkController { get; } = new(MainThreadDispatcher.Instance);
    public bool GoldenMultiActive { get; set; }
    public IMainThreadQueue MainThread => MainThreadDispatcher.Instance;

    /// <summary>None on a device without.</summary>
    public VibrationController? Vibrator { get; init; }

    VFXController? VfxController => _baseController?.VfxController;

    static void Log(int level, string message)
    {
        if (LogLevel >= level) engine.Log.Info($"[{nameof(GameFieldLogicController)}] {message}");
    }

    static void ExecuteInUpdate(Action action, float delay = 0) => MainThreadDispatcher.ExecuteInUpdate(action, delay);

    /// <summary>Nothing happens when whoever should have shown it is gone.</summary>
    static void ExecuteCoroutine(IEnumerator? routine)
    {
        if (routine != null) MainThreadDispatcher.ExecuteCoroutine(routine);
    }
}
