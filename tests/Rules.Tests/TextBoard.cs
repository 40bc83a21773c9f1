using match3.model;

namespace tests;

/// <summary>
/// A board in readable text: a line for each row, a word for each cell (see <see cref="CellText"/>). Every action runs
/// on a headless core until the board rests; nothing new falls in unless a cell is a generator.
/// <code>
/// var board = new TextBoard("""
///     r g b
///     r b g
///     g r b
///     """);
/// board.Swap((0, 2), (1, 2)).Shows("""
///     . g b
///     . b g
///     . g b
///     """);
/// </code>
/// </summary>
public sealed class TextBoard
{
    /// <summary>All mechanics have the same value.</summary>
    static readonly Match3Levels Tuning = new()
    {
        Mechanics = new Match3Mechanics { Weights = Enum.GetValues<LevelData.Mechanics>().ToDictionary(mechanic => mechanic, _ => new List<int> { 1 }) },
    };

    readonly List<string> _errors = [];
    Action? _input;

    public TextBoard(string text, Action<LevelData>? setUp = null, Match3Levels? config = null, int seed = 1)
    {
        Level = CellText.ReadLevel(text, setUp);

        (var screen, Screen) = Screen.Create();
        Core = new GameFieldLogicCore(screen, true, false, new GameFieldSettings { Seed = seed });
        Core.OnLogError += _errors.Add;
        Core.OnLogException += failure => _errors.Add(failure.ToString());
        Core.StateLoopFinished += () =>
        {
            var input = _input;
            _input = null;
            input?.Invoke();
        };
        Core.Init(Level, config ?? Tuning, 1, null);
        CheckErrors();
    }

    public LevelData Level { get; }
    public GameFieldLogicCore Core { get; }
    public Screen Screen { get; }

    public GameFieldCellData? CellAt((int x, int y) cell) => Core.Cells[Index(cell)];

    public GameFieldChipData? ChipAt((int x, int y) cell) => Core.Chips[Index(cell)];

    public int Index((int x, int y) cell) => Core.IndexedXYtoIndex(cell.x, cell.y);

    public TextBoard Swap((int x, int y) from, (int x, int y) to) => Play(() => Core.MakeAutoplayMove(Index(from), Index(to)));

    public TextBoard Tap((int x, int y) cell) => Swap(cell, cell);

    /// <summary>Performs an action and runs the board until it rests.</summary>
    public TextBoard Play(Action input)
    {
        const int longestTurn = 60;
        _input = input;
        Core.RunAutoplay((float)Core.Time + longestTurn);
        CheckErrors();
        return this;
    }

    public TextBoard Shows(string expected)
    {
        Assert.Equal(CellText.Normalize(expected), ToString());
        return this;
    }

    public int Reached(int goal) => Level.goals[goal].Reached;

    public override string ToString() => CellText.Write(Core);

    void CheckErrors()
    {
        if (_errors.Count > 0) Assert.Fail(string.Join('\n', _errors));
    }
}
