/*
 * Runs a match-3 level without the game's own screen and plays it by itself. Start builds the
 * ground, effects and view and then hands this object to the logic controller as its screen, so
 * the controller's calls for backgrounds and fences are passed on to the ground. OnUpdate advances
 * the logic and calls Move once the board has been static for Rest seconds. Winning and losing
 * both lead to Restart, so play goes on with the same level data.
 */
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using match3.control;
using match3.model;
using match3.rules;
using match3.rules.search;
using match3.view;
using match3.view.effects;
using model.config;

namespace gallery.pages;

/// <summary>The least of a screen that a level needs, and a bot that plays on it.</summary>
class BoardPlayer : Component, IGameFieldScreen
{
    /// <summary>Half the height of a board of nine rows with its frame.</summary>
    public const float CameraSize = 612;

    readonly GameFieldLogicController _control = new();
    readonly GameFieldViewController _view = new();
    GameFieldGround _ground = null!;
    LevelData _level = null!;
    float _rested;

    /// <summary>Seconds for which the board rests between two moves.</summary>
    public float Rest { get; init; } = 0.5f;

    protected GameFieldLogicCore Core => _control.LogicCore;
    protected IGameFieldView View => _view;

    public VFXController? VfxController { get; private set; }

    public void Start(LevelData level)
    {
        const int cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;
        GameFieldConfig.InitLevel(level.fieldWidth, level.fieldHeight);
        GameFieldViewConfig.InitLevel(new GameFieldFall(new Match3Levels.FallSettings()));
        // Shifts the field by half its extent, less half a cell, to centre it: nine columns give
        // (1 - 9) * cell / 2, four cells to the left.
        var field = new Node("gamefield", Node) { LocalPosition = new Vector2(1 - level.fieldWidth, level.fieldHeight - 1) * (cell / 2) };
        // Has to be set before the controller is initialised below, because BuildBackgrounds and
        // the fence calls go straight to it.
        _ground = BaseController.SystemController.ResourceManager.InstantiatePrefabByName<GameFieldGround>("GroundView", ResourceGroup.gamefield, field)!;
        VfxController = BaseController.SystemController.ResourceManager.InstantiatePrefabByName<VFXController>("VFXController", ResourceGroup.gamefield, field)!;
        VfxController.Init(level, isGold: false);
        _view.SetVFXController(VfxController);
        _view.Init(field);
        _level = level;
        _control.Init(this, _view, level, isRestart: false);
        _control.StartGame();
    }

    public async Task Restart()
    {
        // The old view must be gone before Init fills the same view object again; the ground and
        // the effects controller are kept.
        await _view.Dispose(isRestart: true);
        _control.Init(this, _view, _level, isRestart: true);
        _control.StartGame();
    }

    public void ShowWinSplashWindow(Action onClose, Action onSkip) => Restart().Forget();
    public void WinGame() => Restart().Forget();
    public Task LoseGame(float delay) => Restart();
    public void InvokeCheckTutorialNextStep() { }

    public void BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount) => _ground.BuildBackgrounds(cells, chips, fences, hasRuneGoal, bushGroupCount);

    public void UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type) => _ground.UpdateCellBackground(index, delay, type);

    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay) => _ground.DestroyFence(index, direction, delay);

    protected override void OnUpdate()
    {
        _control.SyncTime();
        Core.FrameClock!.Settle();
        _rested = Core.FieldIsStatic() ? _rested + Engine.Current.Clock.Delta : 0;
        // The second test matters when Rest is 0: a moving board has a rested time of 0, which
        // would pass the first test alone.
        if (_rested >= Rest && Core.FieldIsStatic()) Move();
    }

    /// <summary>Called whenever the board has rested.</summary>
    protected virtual void Move()
    {
        _rested = 0;
        // Tops up the moves before one is spent, so that the bot does not run out.
        if (Core.MovesCount < 2) Core.CheatMovesCount(50);
        var moves = PossibleMovesSearcher.Search(Core, activateByTapOnly: true);
        if (moves.Count == 0)
        {
            // The rest timer is already back at 0, so the next search comes after another full
            // rest.
            Core.ReshuffleIfStuck();
            return;
        }
        var best = moves.MaxBy(static move => move.Value)!;
        // A move whose two ends are the same cell stands for a tap, others for a swap.
        if (best.From == best.To) Core.TryActivateByTap(best.From);
        else Core.TrySwap(best.From, best.To);
    }
}
