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
/// Controls a level on the screen: its attempts, the player's input, and the counters of goals and events. The panels and windows belong to <see
/// cref="GameFieldComponentController"/>, and the rules to <see cref="GameFieldLogicCore"/>, which runs on its own thread.
/// </summary>
public sealed partial class GameFieldLogicController : BaseController, IReplayScreen, IMainThreadQueue
{
    /// <summary>Gives scripted games the same boards every time.</summary>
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

    /// <summary>The board itself, for callers that play on it without the player.</summary>
    public GameFieldLogicCore LogicCore => _logicCore;

    public GameFieldEffectsController Effects { get; }

    public LevelCounters Counters { get; }
    public MoveHints Hints { get; }
    public LevelEnding Ending { get; }

    /// <summary>Makes the device vibrate; null if it cannot.</summary>
    public VibrationController? Vibrator { get; init; }

    /// <summary>The effects of the level; null without one.</summary>
    public VFXController? VfxController => _baseController?.VfxController;

    internal IGameFieldScreen? Screen => _baseController;
    internal IGameFieldView? View => _viewController;

    /// <summary>The current level; null between two attempts.</summary>
    internal LevelData? Level => _levelData;

    internal bool IsOver => _disposed;
    internal bool IsTutorialOn => _tutorialIsOn;

    bool IGameFieldLogicController.MultiPreLoseActive => Ending.MultiPreLoseActive;
    IGameFieldEffects IGameFieldLogicController.Effects => Effects;

    // Forwards the calls of the rules to the responsible part.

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

    /// <summary>Stops all calls from the board to the main thread.</summary>
    internal void StopListening() => _mainThread?.Close();

    /// <summary>Runs the routine. Does nothing if it is null because its view is gone, or if the attempt is over.</summary>
    public void ExecuteCoroutine(IEnumerator? routine)
    {
        if (routine != null) _mainThread?.ExecuteCoroutine(routine);
    }
}
