using System.Numerics;
using core;
using engine.scene;
using match3.control;
using match3.model;
using match3.rules;
using match3.view;
using match3.view.effects;
using model.config;

namespace tests.match3;

/// <summary>
/// A board on the screen: the real rules, views and effects, stepped frame by frame. Levels are written as people write
/// them, see <c>content/levels/README.md</c>.
/// </summary>
sealed class Board : IDisposable, IGameFieldScreen
{
    const string Group = "gamefield";

    readonly RunningGame _game = new();
    readonly GameFieldLogicController _control;

    public Board(string rows, string lines = "")
    {
        _game.Engine.Stage();
        foreach (var (name, view) in AuthoredViews.FindAll(Group)) _game.Content[Group, name] = view;
        Engine.Stage();
        _game.Step();
        RunningGame.System.ResourceManager.Initialize();
        _control = new GameFieldLogicController();
        View = new GameFieldViewController();
        Field = new Node("field", _game.Engine.Root);
        View.Init(Field);
        Open(rows, lines);
    }

    public GameFieldViewController View { get; }
    public VFXController Effects { get; private set; } = null!;
    public GameFieldLogicCore Core => _control.LogicCore;
    public engine.Engine Engine => _game.Engine;

    /// <summary>Everything on the board hangs below it.</summary>
    public Node Field { get; }

    public IEnumerable<ChipViewController> Pieces => Field.Find("chips")!.Children.Where(static node => node.Exists).Select(static node => node.Require<ChipViewController>());

    VFXController? IGameFieldScreen.VfxController => Effects;

    /// <summary>Begins a level; the one before must have been left.</summary>
    public void Open(string rows, string lines = "", bool isRestart = false)
    {
        var (json, mistakes) = LevelText.Compile($"moves 1000\ncolors grvyb\ngoals r 100000\n{lines}\nboard\n{rows}");
        Assert.Empty(mistakes);
        var level = LevelFile.Read(json, "test");
        GameFieldConfig.InitLevel(level.fieldWidth, level.fieldHeight);
        if (isRestart) Effects.Activate(isGold: false);
        else
        {
            Effects = RunningGame.System.ResourceManager.InstantiatePrefabByName<VFXController>("VFXController", ResourceGroup.gamefield, Field)!;
            Effects.Init(level, isGold: false);
        }
        View.SetVFXController(Effects);
        _control.Init(this, View, level, isRestart);
        _control.StartGame();
    }

    public void Close(bool isRestart = false)
    {
        _control.Dispose();
        if (isRestart) Effects.MoveAllToPool();
        var end = Task.WhenAll(View.Dispose(isRestart), isRestart ? Task.CompletedTask : Effects.Dispose());
        for (int i = 0; i < 100 && !end.IsCompleted; i++) Engine.Step();
        Assert.True(end.IsCompletedSuccessfully);
        Assert.Equal(0, Effects.ActiveCount);
        if (!isRestart) Effects.Node.Destroy();
        Engine.Step();
    }

    /// <summary>A frame, in which the board does all that is due.</summary>
    public void Step(float seconds = 1 / 60f)
    {
        Engine.Step(seconds);
        _control.SyncTime();
        Core.FrameClock!.Settle();
    }

    public void StepFor(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds * 60); frames > 0; frames--) Step();
    }

    /// <summary>Until nothing moves any more, neither in the rules nor in the picture. Hints end, too.</summary>
    public void StepUntilRest(Action? eachFrame = null)
    {
        const int mostFrames = 60 * 60;
        const float lastEffects = 3;
        for (int i = 0; !Core.FieldIsStatic(); i++)
        {
            Assert.True(i < mostFrames);
            Step();
            eachFrame?.Invoke();
        }
        StepFor(lastEffects);
        _control.CancelHints();
        Step();
    }

    public static Vector2 PositionOf(int index) =>
        GameFieldGeometricUtil.IndexToPosition(index, false, false) is var position ? new Vector2(position.X, position.Y) : default;

    void IGameFieldScreen.BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount) { }
    void IGameFieldScreen.InvokeCheckTutorialNextStep() { }
    void IGameFieldScreen.ShowWinSplashWindow(Action onClose, Action onSkip) { }
    void IGameFieldScreen.WinGame() { }
    Task IGameFieldScreen.LoseGame(float delay) => Task.CompletedTask;
    Task IGameFieldScreen.Restart() => Task.CompletedTask;
    void IGameFieldScreen.UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type) { }
    void IGameFieldScreen.DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay) { }

    public void Dispose()
    {
        _control.Dispose();
        _game.Dispose();
    }
}
