
namespace match3.rules.states;

/// <summary>
/// Drops pieces into empty cells, one cell per step, and lets the generators fill the board. The cells of a step stay busy, so that other states
/// ignore moving pieces.
/// </summary>
public sealed partial class FallState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    /// <summary>The board counts as settled when its last delay ended at least this long ago.</summary>
    const float SettleTime = 0.1f;

    // By cell: the side to which the next piece slides that could use both.
    bool[] _diagonalAlternation = [];

    bool[] _blockedNow = [];
    bool _anyBlocked;

    // Range of cells to which pieces can move; -1 on a full board.
    int _firstEmpty;
    int _lastEmpty;

    readonly Dictionary<int, double> _blockedUntil = [];

    /// <summary>The state of the board in which the last run found nothing to do; otherwise -1.</summary>
    int _calmBoard = -1;

    /// <summary>Whether a piece was still falling at the end of the last run.</summary>
    public bool IsFalling { get; private set; }

    public override string Name => "FALL";

    public void Init()
    {
        _diagonalAlternation = new bool[controller.FieldArea];
        _blockedNow = new bool[controller.FieldArea];
        for (int i = 0; i < _diagonalAlternation.Length; i++)
            _diagonalAlternation[i] = controller.LogicRandom.Next(2) == 1;
    }

    /// <summary>Prevents pieces from falling into or out of the cell. The latest time applies.</summary>
    public void BlockFallUntil(int index, double time)
    {
        if (!_blockedUntil.TryGetValue(index, out var until) || until < time) _blockedUntil[index] = time;
        Active = true;
    }

    protected override void ResetState()
    {
        SoftResetState();
        _diagonalAlternation = [];
    }

    protected override void SoftResetState()
    {
        Array.Clear(_blockedNow);
        _anyBlocked = false;
        _blockedUntil.Clear();
        IsFalling = false;
    }

    protected override void RunState()
    {
        if (controller.Changes != _calmBoard || _blockedUntil.Count > 0) MovePieces();
        Active = _anyBlocked || IsFalling || controller.MaxDelayUntil > Time - SettleTime;
        if (controller.LogLevel >= 4) LogRun();
    }

    void MovePieces()
    {
        int board = controller.Changes;
        SurveyBoard();
        // On a full board nothing can move.
        if (_lastEmpty >= 0)
        {
            ProcessVertical();
            ProcessGenerators();
            ProcessDiagonal();
        }
        StopLanded();
        _calmBoard = controller.Changes == board ? board : -1;
    }

    /// <summary>Finds the cells that are blocked during this run, and those that pieces can move to.</summary>
    void SurveyBoard()
    {
        if (_anyBlocked) Array.Clear(_blockedNow);
        _anyBlocked = false;
        _firstEmpty = _lastEmpty = -1;

        if (_blockedUntil.Count > 0)
            foreach (var (index, until) in _blockedUntil)
                if (until <= Time) _blockedUntil.Remove(index);
                else Block(index);

        var (chips, cells) = (controller.Chips, controller.Cells);
        for (int i = 0; i < chips.Length; i++)
        {
            if (chips[i] is { } chip)
            {
                if (chip.specSwappedFrom >= 0) Block(chip.specSwappedFrom);
                foreach (var area in chip.destroyAreas)
                    foreach (var index in area.Keys)
                        Block(index);
            }
            else if (cells[i] is { IsBlockingFall: false })
            {
                if (_firstEmpty < 0) _firstEmpty = i;
                _lastEmpty = i;
            }
        }
    }

    void Block(int index)
    {
        _blockedNow[index] = true;
        _anyBlocked = true;
    }

    /// <summary>Ends the fall of every piece that has made no further step.</summary>
    void StopLanded()
    {
        IsFalling = results!.HasAnyDelay();
        var chips = controller.Chips;
        for (int i = 0; i < chips.Length; i++)
        {
            if (chips[i] is not { IsFalling: true }) continue;
            IsFalling = true;
            var (delayed, own, _, _) = results.GetDelay(i);
            if (!own) controller.FallStop(i, bounce: !delayed);
        }
    }

    void LogRun()
    {
        var blocked = Enumerable.Range(0, _blockedNow.Length).Where(i => _blockedNow[i]);
        var until = _blockedUntil.Select(entry => $"{entry.Key}:{entry.Value:F2}s");
        controller.Log(
            4, $"Fall state Active {Active}, IsFalling {IsFalling}, blocked now {string.Join(" ", blocked)}, blocked until {string.Join(" ", until)}");
    }
}
