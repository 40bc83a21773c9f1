using match3.model;
using static match3.rules.GameFieldDelays;

namespace match3.rules.states;

/// <summary>
/// Drops pieces into empty cells, one cell a step, and lets the generators fill the board. The cells a step
/// touches stay delayed for its length, so the other states leave moving pieces alone.
/// </summary>
public sealed partial class FallState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    /// <summary>The board counts as settled this long after its last delay has ended.</summary>
    const float SettleTime = 0.1f;

    // Which side a piece that could slide both ways takes next, by cell.
    bool[] _diagonalAlternation = [];

    bool[] _blockedNow = [];
    bool _anyBlocked;

    // Pieces move only to cells between these two; -1 on a full board.
    int _firstEmpty;
    int _lastEmpty;

    readonly Dictionary<int, double> _blockedUntil = [];

    /// <summary>Whether a piece was still falling at the end of the last run.</summary>
    public bool IsFalling { get; private set; }

    public override string Name => "FALL";

    public void Init()
    {
        _diagonalAlternation = new bool[controller.FieldArea];
        _blockedNow = new bool[controller.FieldArea];
        for (var i = 0; i < _diagonalAlternation.Length; i++)
            _diagonalAlternation[i] = controller.LogicRandom.Next(2) == 1;
    }

    /// <summary>Keeps pieces from falling into or out of the cell; the latest time counts.</summary>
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
        SurveyBoard();
        // On a full board nothing can move.
        if (_lastEmpty >= 0)
        {
            ProcessVertical();
            ProcessGenerators();
            ProcessDiagonal();
        }
        StopLanded();

        Active = _anyBlocked || IsFalling || controller.MaxDelayUntil > Time - SettleTime;
        if (controller.LogLevel >= 4) LogRun();
    }

    /// <summary>Finds the cells that are blocked for this run and those that pieces may move to.</summary>
    void SurveyBoard()
    {
        if (_anyBlocked) Array.Clear(_blockedNow);
        _anyBlocked = false;
        _firstEmpty = _lastEmpty = -1;

        if (_blockedUntil.Count > 0)
            foreach (var (index, until) in _blockedUntil)
                if (until <= Time) _blockedUntil.Remove(index);
                else Block(index);

        for (var i = 0; i < controller.Chips.Length; i++)
        {
            if (controller.Chips[i] is { } chip)
            {
                if (chip.specSwappedFrom >= 0) Block(chip.specSwappedFrom);
                foreach (var area in chip.destroyAreas)
                    foreach (var index in area.Keys)
                        Block(index);
            }
            else if (controller.Cells[i] is { IsBlockingFall: false })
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

    /// <summary>Ends the fall of every piece that took no further step.</summary>
    void StopLanded()
    {
        IsFalling = results!.HasAnyDelay();
        for (var i = 0; i < controller.Chips.Length; i++)
        {
            if (controller.Chips[i] is not { IsFalling: true }) continue;
            IsFalling = true;
            var (delayed, own, _, _) = results.GetDelay(i);
            if (!own) controller.FallStop(i, bounce: !delayed);
        }
    }

    void LogRun()
    {
        var blocked = Enumerable.Range(0, _blockedNow.Length).Where(i => _blockedNow[i]);
        var until = _blockedUntil.Select(entry => $"{entry.Key}:{entry.Value:F2}s");
        controller.Log(4, $"Fall state Active {Active}, IsFalling {IsFalling}, blocked now {string.Join(" ", blocked)}, blocked until {string.Join(" ", until)}");
    }

    bool CanGenerateChip(int index) => controller.Cells[index] is { is_generator: true } && !controller.Fences.IsCellHasTopFence(index);

    bool IsMat(int index) => controller.GetMat(index) >= 0;

    /// <summary>Whether a vertical path ends above the cell. A gap in the board ends none: pieces fall through it.</summary>
    bool CellIsBlocking(int index) =>
        controller.Cells[index] is { } cell && (cell.IsBlockingFall || cell.is_generator) || _blockedNow[index] || IsMat(index);

    bool CellCanReceiveChip(int index) =>
        controller.Chips[index] == null && controller.Cells[index] is { IsBlockingFall: false, is_generator: false }
        && !_blockedNow[index] && !IsMat(index);

    bool ChipIsFallable(int index) =>
        controller.Chips[index] is { Fallable: true } && controller.Cells[index] is not { IsBlockingFall: true } && !IsMat(index);

    bool ChipCanFallNow(int index) =>
        controller.Chips[index] is { CanFallNow: true } && controller.Cells[index] is not { IsBlockingFall: true }
        && !_blockedNow[index] && !IsMat(index);

    bool IsBlocker(int index) =>
        controller.Cells[index] is { IsBlockingFall: true } || controller.Chips[index] is { Fallable: false } || IsMat(index);

    void ProcessVertical()
    {
        var width = controller.FieldWidth;
        for (var i = _lastEmpty - width; i >= 0; i--)
        {
            if (controller.Chips[i + width] != null || !ChipCanFallNow(i) || controller.IsDelayed(i, false)) continue;

            var end = FindVerticalPath(i, fromStart: true);
            if (end > i) FallChipVertical(i, end);
        }
    }

    void FallChipVertical(int from, int end)
    {
        var width = controller.FieldWidth;
        var to = from + width;
        var chip = controller.Chips[from]!;
        var duration = Step(chip, from, to);
        chip.fallPrediction = (end - to) / width;
        ReservePath(to + width, end, duration);
        controller.FallChip(from, to);
    }

    /// <summary>The lowest cell that a piece at the index can reach now; the index itself when it cannot fall.</summary>
    int FindVerticalPath(int index, bool fromStart)
    {
        var width = controller.FieldWidth;
        var area = controller.FieldArea;
        var result = index;
        for (var cell = index + width; cell < area && !CellIsBlocking(cell) && !controller.Fences.IsCellHasTopFence(cell); cell += width)
        {
            var isFirst = fromStart && cell == index + width;
            if (controller.Chips[cell] is { } lower)
            {
                if (isFirst) return result;
                // The lower piece is on its way down: the path ends above the cell it will reach.
                for (var row = 0; row < lower.fallPrediction && cell < area; row++, cell += width)
                    if (controller.Cells[cell] != null)
                        result = cell;
                return result;
            }

            var (delayed, _, _, type) = results!.GetDelay(cell);
            if (delayed && (type != DelayType.EXIT || isFirst)) return result;
            if (controller.Cells[cell] != null) result = cell;
        }
        return result;
    }

    void ProcessGenerators()
    {
        for (var i = controller.FieldArea - 1; i >= 0; i--)
        {
            if (controller.Chips[i] != null || !CanGenerateChip(i) || controller.Cells[i]!.IsBlockingFall
                || _blockedNow[i] || controller.IsDelayed(i, false) || IsMat(i)) continue;

            controller.GenerateChip(i);
            if (controller.Chips[i] is not { } chip) continue;

            var step = controller.Fall.CalculateNextStep(null, i, i, controller.FieldWidth);
            var end = CheckVertical(i, step.Delay);
            chip.fallStartTime = Time;
            chip.fallStep = step;
            chip.fallPrediction = (end - i) / controller.FieldWidth;
            chip.lastMovedTime = Time + step.Delay;
            results!.SetDelay(i, step.Delay, DelayType.FALL);
            controller.FallChip(i, i);
        }
    }

    /// <summary>Reserves the way further down for a piece that is entering the cell and returns where it ends.</summary>
    int CheckVertical(int index, float duration)
    {
        var below = index + controller.FieldWidth;
        if (below >= controller.FieldArea || CellIsBlocking(below)) return index;

        var end = FindVerticalPath(index, fromStart: false);
        ReservePath(below, end, duration);
        return end;
    }

    void ReservePath(int start, int end, float duration)
    {
        for (var cell = start; cell <= end && controller.Chips[cell] == null; cell += controller.FieldWidth)
            results!.SetDelay(cell, duration, DelayType.PATH);
    }

    /// <summary>Gives the piece its next step, which starts exactly where the last one ended, and returns the time until it is done.</summary>
    float Step(GameFieldChipData chip, int from, int to)
    {
        var offset = 0f;
        if (chip.fallStep is { } last) offset = (float)(chip.fallStartTime + last.EndTime - Time);
        else chip.fallStartTime = Time;

        var step = controller.Fall.CalculateNextStep(chip.fallStep, from, to, controller.FieldWidth);
        var duration = offset + step.Delay;
        chip.fallStep = step;
        chip.lastMovedTime = Time + duration;
        results!.SetDelay(from, offset + step.ExitDelay, DelayType.EXIT);
        results!.SetDelay(to, duration, DelayType.FALL);
        return duration;
    }
}
