using System.Collections;
using core;
using engine;
using match3.control.effects;
using match3.model;
using match3.rules;
using match3.rules.autoplay;
using match3.view;
using match3.view.effects;
using services;

namespace match3.control;

/// <summary>
/// The control of a level on the screen: its attempts, the player's input, and what counts for goals and events. It stands between two
/// others: it is not the screen with its panels and windows (<see cref="GameFieldComponentController"/>), and it knows no rules; those run
/// on a thread of their own (<see cref="GameFieldLogicCore"/>).
/// </summary>
public sealed partial class GameFieldLogicController : BaseController, IReplayScreen, IMainThreadQueue
{
    /// <summary>Staged play always gets the same boards.</summary>
    const int StagedSeed = 1;

    readonly GameFieldLogicCore _logicCore;
    IGameFieldScreen? _baseController;
    IGameFieldView? _viewController;
    LevelData? _levelData;
    MainThreadQueue? _mainThread;
    volatile bool _disposed = true;

    public GameFieldLogicController()
    {
        Effects = new GameFieldEffectsController(this);
        Counters = new LevelCounters(this);
        Hints = new MoveHints(this);
        Ending = new LevelEnding(this);
        MkController = new GameFieldMkController(this);
        var settings = Engine.Current.IsStaged ? new GameFieldSettings { Seed = StagedSeed } : new GameFieldSettings();
        _logicCore = new GameFieldLogicCore(this, autoplay: false, sendStatistics: !TestSwitches.Current.DebugMode, settings) { MkController = MkController };
        InputController = new InputController(this);
        BoostersController = new StartBoostersController(this, _logicCore.OtherRandom);
    }

    public GameStatus Status { get; set; }
    public InputController InputController { get; }
    public StartBoostersController BoostersController { get; }
    public GameFieldMkController MkController { get; }
    public bool GoldenMultiActive { get; private set; }
    public IMainThreadQueue MainThread => this;

    /// <summary>The board itself, for whoever plays on it without the player.</summary>
    public GameFieldLogicCore LogicCore => _logicCore;

    /// <summary>Shows what the rules do.</summary>
    public GameFieldEffectsController Effects { get; }

    public LevelCounters Counters { get; }
    public MoveHints Hints { get; }
    public LevelEnding Ending { get; }

    /// <summary>Lets the device vibrate; null where it cannot.</summary>
    public VibrationController? Vibrator { get; init; }

    /// <summary>The effects of the level; none while there is no level.</summary>
    public VFXController? VfxController => _baseController?.VfxController;

    internal IGameFieldScreen? Screen => _baseController;
    internal IGameFieldView? View => _viewController;

    /// <summary>The level that is played; null between two attempts.</summary>
    internal LevelData? Level => _levelData;

    internal bool IsOver => _disposed;
    internal bool IsTutorialOn => _tutorialIsOn;

    bool IGameFieldLogicController.MultiPreLoseActive => Ending.MultiPreLoseActive;
    IGameFieldEffects IGameFieldLogicController.Effects => Effects;

    // What the rules report goes on to the part that it concerns.

    void IGameFieldLogicController.ShowLinearVFX(int fromIndex, int toIndex, uint color, float delay) =>
        Effects.Multis.ShowLinearVFX(fromIndex, toIndex, color, delay);

    void IGameFieldLogicController.ShowHints(IReadOnlyList<PossibleMoveResult> moves) => Hints.ShowHints(moves);

    void IGameFieldLogicController.GoalReachDelay(float delay) => Ending.GoalReachDelay(delay);

    void IGameFieldLogicController.AdditionalGoalAllBlockers(GoalData.GOAL_TYPE type, int count) => Counters.AdditionalGoalAllBlockers(type, count);

    void IGameFieldLogicController.AdditionalGoalSpecChipCreation(GameFieldChipData.TYPE specType, int count) =>
        Counters.AdditionalGoalSpecChipCreation(specType, count);

    void IGameFieldLogicController.AdditionalGoalSpecChipActivation(GameFieldChipData.TYPE specType, GameFieldChipData.SPEC_LOGIC specLogic) =>
        Counters.AdditionalGoalSpecChipActivation(specType, specLogic);

    public void GoalReach(int goalIndex, int value, float delay) => _levelData?.goals[goalIndex].Reach(value, delay, MainThread);

    public void LevelWinInvoke(float delay) => ExecuteInUpdate(() => _levelData?.LevelWinInvoke(), delay);

    public void ShowMultiPreLoseAnimation(int index) => ExecuteInUpdate(() => _viewController?.ShowChipShakeAnimation(index, 0, 0.5f, 0.5f, 2));

    /// <summary>Runs the action on the main thread, unless the attempt is over by then.</summary>
    public void ExecuteInUpdate(Action action, float delay = 0) => _mainThread?.ExecuteInUpdate(action, delay);

    /// <summary>From now on nothing that the board asks for reaches the main thread.</summary>
    internal void StopListening() => _mainThread?.Close();

    /// <summary>Nothing happens when whoever should have shown it is gone, or the attempt is over.</summary>
    public void ExecuteCoroutine(IEnumerator? routine)
    {
        if (routine != null) _mainThread?.ExecuteCoroutine(routine);
    }
}
