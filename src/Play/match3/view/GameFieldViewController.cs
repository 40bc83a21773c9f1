/*
 * Owns the views of the board and connects them to the rules. Init is called once and creates the
 * layers. Build then fills the collections and the piece slots for an attempt, the other parts of
 * the class change them during play, and Dispose empties them again. The pools survive a restart,
 * so the next Build can use their pieces. Between Dispose and Build the _disposed flag and the
 * empty slots make late calls for pieces harmless.
 */
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using match3.model;
using match3.rules;
using views.resources;
using static match3.model.GameFieldGeometricUtil;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.view;

/// <summary>The visible board, with views for every cell, piece and obstacle. It only changes when the rules call its methods.</summary>
public sealed partial class GameFieldViewController : BaseController, IGameFieldView
{
    /// <summary>Number of specials of each kind that are created with the level.</summary>
    const int SpecialsAtStart = 15;

    readonly IResourceManager _resources;
    readonly ChipsPools _pools;
    /// <summary>
    /// One clock for all falling pieces. SetTimeController exchanges its source without replacing
    /// the object that the pieces were given.
    /// </summary>
    readonly FieldClock _clock = new();
    readonly FieldViews<CellViewController> _cells = new("cells", "CellView");
    readonly FieldViews<RuneViewController> _runes = new("runes", "RuneView");
    readonly FieldViews<CakeViewController> _cakes = new("cakes", "CakeView");
    readonly FieldViews<MinibarViewController> _minibars = new("bars", "MinibarView");
    readonly FieldViews<ColorBoxViewController> _colorBoxes = new("colorBoxes", "ColorBoxView");
    readonly FieldViews<PendantBoxViewController> _pendantBoxes = new("pendantBoxes", "PendantBoxView");
    readonly FieldViews<TowelViewController> _towels = new("towels", "TowelView");
    readonly FieldViews<FridgeViewController> _fridges = new("fridges", "FridgeView");
    readonly FieldViews<FloaterViewController> _floaters = new("floaters", "FloaterView");
    readonly FieldViews<TyrViewController> _tyrs = new("tyrs", "TyrView");
    readonly FieldViews<MatViewController> _mats = new("mats", "MatView");
    readonly FieldViews<SafeViewController> _safes = new("safes", "SafeView");
    readonly FieldViews<PopcornMachineViewController> _popcornMachines = new("popcornmachines", "PopcornMachineView");
    readonly FieldViews<UmbrellaViewController> _umbrellas = new("umbrellas", "UmbrellaView");

    /// <summary>
    /// The same collections as above, for steps that concern all of them. A new kind of obstacle
    /// must be added here too, or it gets no Init, Begin or Clear.
    /// </summary>
    readonly FieldViews[] _views;

    /// <summary>
    /// The piece of each cell by index, or null. Build makes a new array, and Dispose leaves an
    /// empty one.
    /// </summary>
    ChipViewController?[] _chips = [];
    Node _mainHolder = null!, _chipsLayer = null!;
    IFieldEffects? _effects;
    MainThreadQueue? _mainThread;
    /// <summary>
    /// Starts as disposed, so that pieces can't be added before the first Build.
    /// </summary>
    bool _isGold, _isDancing, _disposed = true;

    /// <param name="resources">Null for those of the running game.</param>
    public GameFieldViewController(IResourceManager? resources = null)
    {
        _resources = resources ?? SystemController.ResourceManager;
        _pools = new ChipsPools(_resources);
        _views =
        [
            _cells, _runes, _cakes, _minibars, _colorBoxes, _pendantBoxes, _towels, _fridges, _floaters, _tyrs, _mats, _safes,
            _popcornMachines, _umbrellas,
        ];
    }

    /// <summary>Sets the clock of the rules, which controls falling pieces.</summary>
    public void SetTimeController(IGameFieldTimeController? time) => _clock.Rules = time;

    /// <summary>Sets the queue that runs the effects. They end when the attempt closes it.</summary>
    public void SetMainThread(MainThreadQueue? mainThread) => _mainThread = mainThread;

    /// <summary>Sets the effects. Without them, only the board itself is shown.</summary>
    public void SetVFXController(IFieldEffects? effects) => _effects = effects;

    /// <summary>Sets whether new MULTIs are golden from now on.</summary>
    public void SetGold(bool isGold) => _isGold = isGold;

    /// <summary>Called once, before the first board is built.</summary>
    public void Init(Node fieldRoot)
    {
        _mainHolder = fieldRoot;
        // Pieces have a layer of their own, in which Dispose also finds those that have left their
        // slots.
        _chipsLayer = new Node("chips", fieldRoot);
        _pools.Init(fieldRoot);
        foreach (var views in _views) views.Init(_resources, fieldRoot);
    }

    /// <summary>Shows the board for a new attempt.</summary>
    public void Build(NewBoard board)
    {
        var (cells, chips) = (board.Cells, board.Chips);
        // Must come before any piece is added, because AddChip does nothing while the board is
        // disposed.
        _disposed = _isDancing = false;
        // Has to be known before the pools are filled and pieces are created, since it selects the
        // variant of MULTIs.
        _isGold = board.IsGold;
        _chips = new ChipViewController?[cells.Count];
        // Prepares each collection for this number of cells before the first Add.
        foreach (var views in _views) views.Begin(cells.Count);

        for (int i = 0; i < cells.Count; i++)
            if (cells[i] is { } cell) AddCell(i, cell, board.HasRuneGoal);
        // A restart finds the pools as they were, because Dispose clears them only otherwise.
        if (!board.IsRestart) FillPools(board.GeneratorsCount, chips, cells);
        for (int i = 0; i < chips.Count; i++)
        {
            // The floater is part of the view of its water.
            if (chips[i] is not { } chip || chip.type == ChipType.FLOATER) continue;
            // The cover is set afterwards, as it needs the piece in its slot.
            AddChip(i, chip.GetData(), 0, startup: true);
            if (board.IsCovered(i)) SetChipCoverStatus(i, true);
        }
        for (int i = 0; i < board.Runes.Count; i++)
            if (board.Runes[i].type != GameFieldRuneData.RUNE_TYPE.none) _runes.Add(i).Init(board.Runes[i], PositionOf(i));

        for (int i = 0; i < cells.Count; i++)
        {
            if (cells[i] is not { } cell) continue;
            // A coloured box gets this view in addition to that of its cell. A box with colour 0
            // has only the latter.
            if (cell is { type: CellType.BOX, color: > 0 })
                _colorBoxes.Add(i).Initialize((int)cell.grade, cell.color, cell.inHiddenField, PositionOf(i, behind: true));
            // Every water cell gets this view, with or without a floater on it. The flag tells
            // which.
            if (cell.type == CellType.WATER) _floaters.Add(i).Init((int)cell.grade, chips[i] is { type: ChipType.FLOATER }, PositionOf(i));
            // The cells of a large obstacle share one baseIndex, so it is added only once, at the
            // cell whose own index that is.
            if (cell.baseIndex == i) AddLargeObstacle(i, cell, board);
        }
        // Towels are stored under their top cell and mats under the index from the board, and
        // later updates must use the same ones.
        foreach (var (top, length, _, _) in board.Towels) _towels.Add(top).Init(length, IndexToPosition(top, false, true));
        foreach (var (index, width, height, color, count) in board.Mats) _mats.Add(index).Init(PositionOf(index), width, height, color, count);
    }

    /// <summary>Removes the board: immediately for a restart, otherwise over several frames.</summary>
    public async Task Dispose(bool isRestart)
    {
        // Comes before the flag is set, because CancelHints does nothing on a disposed board.
        CancelHints();
        _disposed = true;
        foreach (var chip in _chips) chip?.ReturnToPoolInstant();
        _chips = [];
        // Some may still be disappearing.
        foreach (var child in _chipsLayer.Children.ToArray()) child.Get<ChipViewController>()?.ReturnToPoolInstant();
        // A restart reaches no await, so everything is done when the call returns. Otherwise the
        // pools are cleared one frame later and the views another frame after that, and the caller
        // has to await the task.
        if (!isRestart)
        {
            await Wait.NextFrame();
            _pools.Clear();
            await Wait.NextFrame();
        }
        foreach (var views in _views) views.Clear();
        // The effects must be set again before the next Build, which hands them to the minibars.
        _effects = null;
    }

    static Vector3 PositionOf(int index, bool behind = false) => IndexToPosition(index, behind, false);

    /// <summary>
    /// Adds the view for an obstacle at its first cell. The switch only selects an action, so
    /// colours are read just for the types that need them.
    /// </summary>
    void AddLargeObstacle(int index, GameFieldCellData cell, NewBoard board)
    {
        int grade = (int)cell.grade;
        // No default: the compiler names the obstacle that is missing here. Those of one cell are shown by the view of their cell.
#pragma warning disable CS8524
        Action add = cell.type switch
        {
            CellType.CAKE => () => _cakes.Add(index).Init(grade, PositionOf(index), index, board.CakeUpdateCallback),
            CellType.MINIBAR => () => _minibars.Add(index).Init(_effects, _mainThread, Colors(withSecond: false), PositionOf(index)),
            CellType.PENDANT_BOX => () => _pendantBoxes.Add(index).Init(grade, PositionOf(index, behind: true)),
            CellType.FRIDGE => () => _fridges.Add(index).Init(grade, PositionOf(index, behind: true), index, board.FridgeUpdateCallback),
            CellType.TYR => () => _tyrs.Add(index).Init(PositionOf(index), Colors(withSecond: true), board.TyrUpdateCallback),
            CellType.SAFE => () => _safes.Add(index).Init(grade, PositionOf(index, behind: true), board.SafeUpdateCallback),
            CellType.UMBRELLA => () => _umbrellas.Add(index).Init(PositionOf(index), Colors(withSecond: true)),
            CellType.POPCORN_MACHINE => () => _popcornMachines.Add(index)
                .Init((int)board.PopcornMachines[index][1], PositionOf(index, behind: true), index == board.TargetPopcornMachineIndex),
            CellType.REGULAR or CellType.BOX or CellType.WATER or CellType.STATUE or CellType.FLOWER_BED or CellType.CAMERA or CellType.MONKEY
                or CellType.FLOWER_POT or CellType.CHEST => static () => { },
        };
#pragma warning restore CS8524
        // Runs the selected action. A value outside the enum never gets here, because the switch
        // throws.
        add();

        // Returns the colours of the four cells, each optionally followed by a second one.
        List<uint> Colors(bool withSecond)
        {
            var colors = new List<uint>();
            foreach (int part in Get2By2Indexes(index))
            {
                // All four cells must exist, as a null would throw here. With second colours the
                // list has 8 entries in pairs: the colour of a cell, then its additional data.
                colors.Add(board.Cells[part]!.color);
                if (withSecond) colors.Add(board.Cells[part]!.additionalData);
            }
            return colors;
        }
    }

    void AddCell(int index, GameFieldCellData cell, bool hasRuneGoal)
    {
        // Chests and boxes with a grade above 0 are placed behind. This affects only the position,
        // not the order in which views are added.
        bool standsBehind = cell.type == CellType.CHEST || cell is { type: CellType.BOX, grade: > 0 };
        var view = _cells.Add(index);
        view.Init(PositionOf(index, standsBehind), cell.exit, hasRuneGoal);
        view.SetData(cell.GetData(allFields: true));
    }

    /// <summary>Creates as many pieces as the board can hold, so that none are created during play.</summary>
    void FillPools(int generatorsCount, IReadOnlyList<GameFieldChipData?> chips, IReadOnlyList<GameFieldCellData?> cells)
    {
        // Counts the cells that can hold a piece now or later: holes and boxes of grade 0 are left
        // out, boxes of a higher grade are not. Of 81 cells with 5 holes and 6 such boxes, 70
        // remain.
        int playable = cells.Count(static cell => cell is not (null or { type: CellType.BOX, grade: 0 }));
        // Each generator adds one piece to the reserve. With 4 of them, 70 cells give 74 pieces.
        _pools.AddChips(playable + generatorsCount);
        // Any playable cell may hold a coloured piece, so there is one variant for each. Simple
        // ones are counted from the initial board only.
        _pools.AddVariants(ChipsPoolType.COLOR, playable);
        _pools.AddVariants(ChipsPoolType.SIMPLE, chips.Count(IsSimple));
        // Just one of the two MULTI kinds is filled, in line with the type that CreateChip asks
        // for.
        foreach (var type in new[] { ChipsPoolType.FLY, ChipsPoolType.BOMB, ChipsPoolType.LINEAR, _isGold ? ChipsPoolType.GOLDEN_MULTI : ChipsPoolType.MULTI })
            _pools.AddVariants(type, SpecialsAtStart);
        // These two kinds are prepared only if the initial board has at least one of them.
        if (chips.Any(static chip => chip?.type == ChipType.PINATA)) _pools.AddVariants(ChipsPoolType.PINATA, SpecialsAtStart);
        if (chips.Any(static chip => chip?.type == ChipType.OYSTER)) _pools.AddVariants(ChipsPoolType.OYSTER, SpecialsAtStart);

        static bool IsSimple(GameFieldChipData? chip) => chip != null && ChipsPools.GetPoolType(chip.type, false) == ChipsPoolType.SIMPLE;
    }
}
