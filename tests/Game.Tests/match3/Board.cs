/*
 * Puts the rules, the view, the effects and the ground together without the game's own match
 * scene, by taking the role of the screen that the logic controller reports to. The constructor
 * loads the authored views and opens a level; afterwards Close and Open alternate, and both must
 * be told alike whether it is a restart. Step moves the engine and the rules on together, and the
 * other stepping methods are built on it. Describe turns what is visible into sorted text, which
 * DescribeReopened produces in the same form for a second view built from the current state of the
 * rules.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using match3.control;
using match3.model;
using match3.view;
using match3.view.effects;
using model.config;

namespace tests.match3;

/// <summary>
/// A board on the screen, with the real rules, views and effects, stepped frame by frame. Levels use the usual text format, see
/// <c>content/levels/README.md</c>.
/// </summary>
sealed class Board : IDisposable, IGameFieldScreen
{
    const string Group = "gamefield";

    readonly RunningGame _game = new();
    readonly GameFieldLogicController _control;
    GameFieldGround _ground = null!;
    /// <summary>
    /// Kept for DescribeReopened, which takes the popcorn machines from the level and not from the
    /// core.
    /// </summary>
    LevelData _level = null!;

    public Board(string rows, string lines = "") : this(Write(rows, lines)) { }

    Board(LevelData level)
    {
        // The order matters: the views are added before the resource manager is initialized, and
        // the view gets its parent node before Open lets the rules fill it.
        foreach (var (name, view) in AuthoredViews.FindAll(Group)) _game.Content[Group, name] = view;
        _game.Step();
        RunningGame.System.ResourceManager.Initialize();
        _control = new GameFieldLogicController();
        View = new GameFieldViewController();
        Field = new Node("field", _game.Engine.Root);
        View.Init(Field);
        Open(level);
    }

    /// <summary>Opens a level of the gallery.</summary>
    public static Board OfGallery(string name) => new(Compile(File.ReadAllText(AuthoredViews.FindFile($"../tests/Gallery/levels/{name}.level"))));

    public GameFieldViewController View { get; }
    public VFXController Effects { get; private set; } = null!;
    public GameFieldLogicCore Core => _control.LogicCore;
    public engine.Engine Engine => _game.Engine;

    /// <summary>Parent of everything on the board.</summary>
    public Node Field { get; }

    /// <summary>
    /// Evaluated lazily, so each enumeration sees the pieces of that moment. Nodes that no longer
    /// exist are left out.
    /// </summary>
    public IEnumerable<ChipViewController> Pieces =>
        Field.Find("chips")!.Children.Where(static node => node.Exists).Select(static node => node.Require<ChipViewController>());

    VFXController? IGameFieldScreen.VfxController => Effects;

    /// <summary>Opens a level. The previous one must have been left.</summary>
    public void Open(string rows, string lines = "", bool isRestart = false) => Open(Write(rows, lines), isRestart);

    void Open(LevelData level, bool isRestart = false)
    {
        _level = level;
        // The size of the field is static state, so it is set before anything of this level is
        // built.
        GameFieldConfig.InitLevel(level.fieldWidth, level.fieldHeight);
        // A restart reuses the effects and the ground that Close has kept; otherwise both are
        // created anew, because Close has destroyed them.
        if (isRestart) Effects.Activate(isGold: false);
        else
        {
            Effects = RunningGame.System.ResourceManager.InstantiatePrefabByName<VFXController>("VFXController", ResourceGroup.gamefield, Field)!;
            Effects.Init(level, isGold: false);
            _ground = RunningGame.System.ResourceManager.InstantiatePrefabByName<GameFieldGround>("GroundView", ResourceGroup.gamefield, Field)!;
        }
        View.SetVFXController(Effects);
        _control.Init(this, View, level, isRestart);
        _control.StartGame();
    }

    public void Close(bool isRestart = false)
    {
        _control.Dispose();
        if (isRestart) Effects.MoveAllToPool();
        // On a restart the effects have only gone back to their pool, so there is nothing of
        // theirs to wait for.
        var end = Task.WhenAll(View.Dispose(isRestart), isRestart ? Task.CompletedTask : Effects.Dispose());
        // Steps the engine alone, since the controller that Step would sync is already disposed.
        // After 100 frames the assertion below fails instead of the test hanging.
        for (int i = 0; i < 100 && !end.IsCompleted; i++) Engine.Step();
        Assert.True(end.IsCompletedSuccessfully);
        Assert.Equal(0, Effects.ActiveCount);
        if (!isRestart)
        {
            Effects.Node.Destroy();
            _ground.Node.Destroy();
        }
        Engine.Step();
    }

    /// <summary>Describes what is visible on the board, without effects.</summary>
    public List<string> Describe() => Describe(Field);

    /// <summary>Describes what would be visible if the board were opened in its current state.</summary>
    public List<string> DescribeReopened()
    {
        // Builds a second view beside the real one from the same core. Its callbacks do nothing,
        // so it cannot answer to the rules. The step before describing also moves the real board
        // on by a frame, so a caller who compares the two must describe the real one afterwards.
        var field = new Node("reopened", Engine.Root);
        var view = new GameFieldViewController();
        view.Init(field);
        view.Build(new NewBoard
        {
            IsRestart = false,
            GeneratorsCount = 0,
            Chips = Core.Chips,
            Cells = Core.Cells,
            Runes = Core.Runes,
            Towels = Core.Towels,
            Mats = Core.Mats,
            PopcornMachines = _level.popcornMachines,
            TargetPopcornMachineIndex = Core.TargetPopcornMachineIndex,
            HasRuneGoal = false,
            IsGold = false,
            IsCovered = Core.IsCovered,
            CakeUpdateCallback = static (_, _) => { },
            FridgeUpdateCallback = static (_, _, _) => { },
            SafeUpdateCallback = static _ => { },
            TyrUpdateCallback = static (_, _) => { },
        });
        // The copy of the ground is built from the current cells and chips, so it shows the
        // present state and not the one the level began with.
        _ground.Node.Clone(field).Require<GameFieldGround>().BuildBackgrounds(Core.Cells, Core.Chips, Core.Fences, false, Core.FlowerBedsByZone.Count);
        Step();
        var description = Describe(field);
        field.Destroy();
        return description;
    }

    /// <summary>
    /// Positions are relative to the given field and rounded to whole units, and the lines are
    /// sorted, so two fields compare equal wherever they lie and in whatever order their nodes were
    /// made. A sprite "box-3" at (-60.2, 120.4) gives "-60,120 box-3".
    /// </summary>
    List<string> Describe(Node field)
    {
        var seen = new List<string>();
        Visit(field);
        seen.Sort(StringComparer.Ordinal);
        return seen;

        // Returning early leaves out the whole subtree, so an active child of an inactive node is
        // not listed.
        void Visit(Node node)
        {
            // An umbrella remembers its earlier colours.
            if (!node.ActiveSelf || node == Effects.Node || node.Get<UmbrellaViewController>() != null) return;
            var position = field.ToLocal(node.Position);
            if (node.Get<WorldSprite>() is { Enabled: true, Sprite: { } sprite }) seen.Add($"{position.X:0},{position.Y:0} {sprite.Name}");
            if (node.Get<MeshView>() is { Mesh: { } mesh }) seen.Add($"{node.Name} {string.Join(' ', mesh.Positions)} {string.Join(' ', mesh.Uvs)}");
            foreach (var child in node.Children) Visit(child);
        }
    }

    /// <summary>Runs a frame, in which the board does everything that is due.</summary>
    public void Step(float seconds = 1 / 60f)
    {
        // The engine goes first, so that the rules are synced to the time this frame has reached
        // before the clock settles what is due.
        Engine.Step(seconds);
        _control.SyncTime();
        Engine.StepAside(Core.FrameClock!.Settle);
    }

    /// <summary>
    /// Converts to whole frames of 1/60 second: 0.1 gives 6 frames, and less than half a frame
    /// gives none.
    /// </summary>
    public void StepFor(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds * 60); frames > 0; frames--) Step();
    }

    /// <summary>Runs until nothing moves any more, in the rules or on the screen. Includes hints.</summary>
    public void StepUntilRest(Action? eachFrame = null)
    {
        // One minute at 60 frames a second. A board that never settles fails the test instead of
        // hanging it.
        const int mostFrames = 60 * 60;
        const float lastEffects = 3;
        for (int i = 0; !Core.FieldIsStatic(); i++)
        {
            Assert.True(i < mostFrames);
            Step();
            eachFrame?.Invoke();
        }
        // Effects can outlast the rules, so they get three more seconds, in which eachFrame is not
        // called. Hints may appear in that time; they are cancelled, and one more frame lets that
        // take effect.
        StepFor(lastEffects);
        _control.Hints.CancelHints();
        Step();
    }

    /// <summary>
    /// The pattern always matches and serves only to name the result, so the default is never
    /// returned.
    /// </summary>
    public static Vector2 PositionOf(int index) =>
        GameFieldGeometricUtil.IndexToPosition(index, false, false) is var position ? new Vector2(position.X, position.Y) : default;

    /// <summary>
    /// With 1000 moves and a goal of 100000, tests that play some dozens of moves neither run out
    /// of moves nor win. The extra lines must come before the board, since the rows end the text.
    /// </summary>
    static LevelData Write(string rows, string lines) => Compile($"moves 1000\ncolors grvyb\ngoals r 100000\n{lines}\nboard\n{rows}");

    /// <summary>
    /// Mistakes in the text fail the test here, before a half-understood level can be opened.
    /// </summary>
    static LevelData Compile(string text)
    {
        var (json, mistakes) = LevelText.Compile(text);
        Assert.Empty(mistakes);
        return LevelFile.Read(json, "test");
    }

    void IGameFieldScreen.BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount) => _ground.BuildBackgrounds(cells, chips, fences, hasRuneGoal, bushGroupCount);
    /// <summary>
    /// The board has no windows or scenes around it, so these notices are ignored. The two that
    /// return tasks complete at once, so nobody waits for them.
    /// </summary>
    void IGameFieldScreen.InvokeCheckTutorialNextStep() { }
    void IGameFieldScreen.NoteWin() { }
    void IGameFieldScreen.ShowWinSplashWindow(Action onClose, Action onSkip) { }
    void IGameFieldScreen.SeeOff(float duration) { }
    void IGameFieldScreen.WinGame() { }
    Task IGameFieldScreen.LoseGame(float delay) => Task.CompletedTask;
    Task IGameFieldScreen.Restart() => Task.CompletedTask;
    void IGameFieldScreen.UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type) =>
        _ground.UpdateCellBackground(index, delay, type);
    void IGameFieldScreen.DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay) => _ground.DestroyFence(index, direction, delay);

    /// <summary>
    /// The controller goes first, while the game it works in still exists. The level need not have
    /// been closed.
    /// </summary>
    public void Dispose()
    {
        _control.Dispose();
        _game.Dispose();
    }
}
