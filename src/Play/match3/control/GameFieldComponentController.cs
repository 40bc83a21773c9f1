/*
 * Builds the board of a level, takes each attempt from the loading screen to the start of play,
 * and removes the screen at the end. Show and a restart both run PrepareField, BeginAttempt and
 * GetReady; GetReady ends the loading screen and hands over to Begin, which starts the game.
 * EndAttempt stops what belongs to one attempt, and TearDown also disposes the effects and
 * destroys the node. The stored tasks let repeated calls share the work in progress, and keep the
 * pointer off a board that is being cleared.
 */
using System.Numerics;
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using level;
using level.difficulty;
using level.doublewheel;
using match3.model;
using match3.view;
using match3.view.effects;
using model.config;
using sound;
using tutorial;
using views;

namespace match3.control;

/// <summary>
/// The screen of a level: builds the board and leads on when the level is won, lost or left. A restart keeps the screen but replaces everything that
/// belongs to the attempt. <see cref="GameFieldLogicController"/> controls what happens on the board.
/// </summary>
public sealed partial class GameFieldComponentController : BaseViewerController, IGameFieldScreen
{
    /// <summary>Distance from which the board slides in.</summary>
    const float SlideDistance = 5000;

    /// <summary>Seconds until the curtain reveals the middle of the board.</summary>
    const float CurtainDelay = 0.2f;

    const float CellSize = GameFieldConfig.GAME_FIELD_CELL_SIZE;
    const string EffectsView = nameof(VFXController);

    [Bound] Node _gamefield;
    [Bound] GameFieldGround _ground;
    [Bound] BackgroundComponentController _background;
    [Bound] GameFieldDebugOverlay _debugOverlay;

    GameFieldLogicController _gameFieldLogicController = null!;
    GameFieldViewController _gameFieldViewController = null!;
    GameFieldTutorialController _gameFieldTutorialController = null!;
    /// <summary>
    /// Set at the end of the slide in Show and not reset by a restart, so Begin waits for it only
    /// in the first attempt.
    /// </summary>
    bool _sceneShown;
    /// <summary>
    /// StartNextAttempt clears _preparing once the old board is gone. _destroying is never cleared:
    /// once it is set, a pending restart gives up.
    /// </summary>
    Task? _preparing, _destroying, _restarting;

    /// <summary>Raised when the player can make a move.</summary>
    public event Action? CheckTutorialNextStep;

    /// <summary>Whether the board ignores the pointer.</summary>
    public bool InputBlocked { get; set; }

    public VFXController? VfxController { get; private set; }
    public GameFieldLogicController LogicController => _gameFieldLogicController;

    static LevelData Level => SystemController.User.LevelData ?? throw new InvalidOperationException("There is no level to show");
    static bool HasGoldenMultis => !TestSwitches.Current.DebugMode && Features.Get<MetaMechanicController>().ReadyToUse();

    /// <summary>Converts a position on the board to world coordinates.</summary>
    public Vector2 ToWorld(Vector2 place) => _gamefield.ToWorld(place);

    public override async Task Show()
    {
        var level = Level;
        PrepareField(level);
        SoundManager.UnloadSoundBanks();
        SoundManager.PreloadM3Sound(level);
        VfxController = SystemController.ResourceManager.InstantiatePrefabByName<VFXController>(EffectsView, ResourceGroup.gamefield, _gamefield);
        VfxController?.Init(level, HasGoldenMultis);
        _gameFieldViewController.Init(_gamefield);
        BeginAttempt(level, isRestart: false);
        // Not awaited, because Begin, at its end, waits for _sceneShown, which is set only on the
        // last line of this method.
        GetReady(0.5f).Forget();
        await Wait.NextFrame();

        Node.LocalPosition = new Vector2(SlideDistance, 0);
        SystemController.ViewManager.ShowPanels = true;
        SystemController.ViewManager.UpdatePanelsForCurrentScene();
        // The board rests for 0.45 seconds, slides in for 0.3 and rests for 0.1, so play can begin
        // 0.85 seconds after this line at the earliest.
        await new Sequence().WithTarget(this).AppendInterval(0.45).Append(Node.TweenLocal(Vector2.Zero, 0.3f).WithEase(Ease.Linear)).AppendInterval(0.1).Done;
        StatisticController.SendActionsEvent("loading_match3", "finish");
        _sceneShown = true;
    }

    /// <summary>
    /// Does not wait for the removal, which takes several frames. The camera loses the sideways
    /// shift that FrameField gave it, but keeps its size.
    /// </summary>
    public override Task Hide()
    {
        Destroy().Forget();
        var cameras = SystemController.CameraManager;
        cameras.GameFieldCameraSettings = cameras.GameFieldCameraSettings with { Position = Vector2.Zero };
        cameras.SwitchCamera(cameras.GameFieldCameraSettings);
        return Task.CompletedTask;
    }

    /// <summary>Ends the attempt and removes the screen over several frames. Repeated calls return the same task.</summary>
    public new Task Destroy() => _destroying ??= TearDown();

    public void BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount) => _ground.BuildBackgrounds(cells, chips, fences, hasRuneGoal, bushGroupCount);

    public void UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type) => _ground.UpdateCellBackground(index, delay, type);
    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay) => _ground.DestroyFence(index, direction, delay);

    /// <summary>Called when the window with the goals has closed. Does nothing in a level that has already begun.</summary>
    public Task ContinueAfterStartGoalsWindow() =>
        _gameFieldLogicController.Status == GameStatus.INIT ? Begin(_gameFieldLogicController.AttemptEnd) : Task.CompletedTask;

    public void InvokeCheckTutorialNextStep() => CheckTutorialNextStep?.Invoke();

    protected override void OnCreate()
    {
        _gameFieldLogicController = new GameFieldLogicController { Vibrator = SystemController.ExternalController.VibrationController };
        _gameFieldViewController = new GameFieldViewController();
        _gameFieldTutorialController = new GameFieldTutorialController(this);
        // The engine's events refer to this screen until OnDestroy removes both handlers. The
        // tutorial's event needs no removal, as its controller belongs to the screen.
        Engine.Current.Settling += SettleBoard;
        Engine.Current.Application.PauseChanged += _gameFieldLogicController.PauseGame;
        _gameFieldTutorialController.TutorialComplete += _gameFieldLogicController.TutorialComplete;
    }

    protected override void OnDestroy()
    {
        Engine.Current.Settling -= SettleBoard;
        Engine.Current.Application.PauseChanged -= _gameFieldLogicController.PauseGame;
        _gameFieldLogicController.Dispose();
    }

    void SettleBoard() => Engine.Current.StepAside(_gameFieldLogicController.LogicCore.FrameClock!.Settle);

    void PrepareField(LevelData level)
    {
        GameFieldViewConfig.InitLevel(new GameFieldFall(SystemController.SystemModel.Match3Levels.Fall));
        // Must come before FrameField and the position below, which both depend on the size of the
        // field.
        GameFieldConfig.InitLevel(level.fieldWidth, level.fieldHeight);
        FrameField();
        // Puts the node's origin at the middle of the upper left cell. For 9 x 9 visible cells
        // this is (-3.5, 4) in cells, while the area from GetGameWorldRect spans -4 to 5 across
        // and -4.5 to 4.5 upwards.
        _gamefield.LocalPosition = new Vector2(2 - VisibleWidth, VisibleHeight - 1) * (CellSize / 2);
        _gamefield.Z = 1;
    }

    void BeginAttempt(LevelData level, bool isRestart)
    {
        _gameFieldViewController.SetVFXController(VfxController);
        _gameFieldLogicController.SetGold(HasGoldenMultis);
        _gameFieldLogicController.Init(this, _gameFieldViewController, level, isRestart);
        InputBlocked = false;
        level.NewAttempt();
        // EndAttempt removes this handler. Otherwise each restart of the same level would add
        // another, and a win would call Dance several times.
        level.LevelWin += _gameFieldViewController.Dance;
        Features.Get<LevelDifficultController>().CheckForHelp();
        // Raised before the save below, so that the saved data counts this attempt.
        SystemController.User.gameData!.LevelAttempts++;
        LifeController.SetLevelOpened(true);
        SystemController.UserController.SaveUserData().Forget();
        StatisticController.SendLevelEvent("start");
        _gameFieldTutorialController.Init(level);
        UpdateBackgroundFrame().Forget();
        VeilmarkSoundController.ChangeGlobalEffectHandler();
    }

    /// <summary>Closes the loading screen and lets the player play.</summary>
    async Task GetReady(float delay)
    {
        // Read once and passed on to Begin, so that the waits stay tied to this attempt even if
        // another one starts meanwhile.
        var attempt = _gameFieldLogicController.AttemptEnd;
        await Wait.Seconds(delay, attempt);
        var loader = SystemController.LoaderController;
        loader.Opening += ShowEntrance;
        try
        {
            await loader.EndLoad(Scene.Match3);
        }
        catch (Exception failure)
        {
            // Only logged, so that the handler is still removed below and the level starts anyway.
            Log.Failure(failure, "Ending the loading screen");
        }
        loader.Opening -= ShowEntrance;
        await Begin(attempt);
    }

    void ShowEntrance() => _gameFieldViewController.ShowEntrance(CurtainDelay);

    /// <summary>Starts the game as soon as the board is in place.</summary>
    async Task Begin(CancellationToken attempt)
    {
        await Wait.Until(() => _sceneShown, attempt);
        SystemController.ViewManager.ShowPanels = true;
        SystemController.ViewManager.UpdatePanelsForCurrentScene();
        try
        {
            Features.Get<GameFieldConfigurationController>().StartingGame();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Choosing how hard the level is");
        }
        // The welcoming character speaks before the level's own tutorial.
        await Wait.While(static () => SystemController.ViewManager.LoadingSceneInProgress, attempt);
        // Comes after the scene has loaded and before the check for a tutorial. If one is running
        // by then, the game starts only when it is over; otherwise it starts at once.
        BaseUIController.TriggerCustomEvent("BoardReady");
        await Wait.While(static () => Features.Get<TutorialController>().CurrentTutorial != null, attempt);
        _gameFieldLogicController.StartGame();
    }

    async Task TearDown()
    {
        // Stops the attempt before anything it uses is removed. Waiting for a running ClearBoard
        // then keeps the two from disposing the view at the same time.
        EndAttempt();
        // The board may be preparing for a restart that will not happen.
        if (_preparing != null) await _preparing;
        for (int i = 0; i < 3; i++) await Wait.NextFrame();
        Node.ActiveSelf = false;
        await _gameFieldViewController.Dispose(isRestart: false);
        if (VfxController != null) await VfxController.Dispose();
        VfxController = null;
        Node.Destroy();
    }

    /// <summary>
    /// Runs twice for one attempt if the screen is removed after ClearBoard, so its steps have to
    /// bear repetition. The controllers are used again after a restart, when BeginAttempt calls
    /// Init on the same objects.
    /// </summary>
    void EndAttempt()
    {
        SystemController.User.LevelData?.LevelWin -= _gameFieldViewController.Dance;
        _gameFieldTutorialController.Dispose();
        _gameFieldLogicController.Dispose();
    }
}
