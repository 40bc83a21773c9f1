namespace match3.rules.search;

/// <summary>Finds lines of three and squares of one colour, after a swap or in a cascade.</summary>
public sealed class MatchSearcher(GameFieldLogicCore core)
{
    const int ShortestRun = 3;

    // The colour that each cell can match; 0 for none. One list has all resting pieces, the other those that have rested long enough.
    uint[] _colors = [];
    uint[] _ready = [];

    // The state of the board in which no cascade was found, and when the next of its pieces last moved.
    int _calmBoard = -1;
    double _nextMoved;

    readonly CellSet _pending = new();
    readonly CellSet _used = new();
    readonly List<ShapeData> _pendingShapes = [];

    /// <summary>Finds the matches of the fork's swap, with the specials that they create at the player's cell.</summary>
    public void FindUserSwap()
    {
        var fork = core.Results!;
        var (start, end) = (fork.startIndex, fork.endIndex);
        fork.matchResult.Clear();
        fork.shapeResult.Clear();

        ReadColors();
        AddSwapped(start);
        AddSwapped(end);
        ShapeSearcher.FindAllShapes(core, fork.matchResult, _used, fork.shapeResult);

        foreach (var shape in fork.shapeResult)
            if (Array.IndexOf(shape.indexes, end) >= 0) shape.createIndex = end;
            else if (Array.IndexOf(shape.indexes, start) >= 0) shape.createIndex = start;
    }

    /// <summary>Finds the matches of pieces that have come to rest. Pieces that will soon be part of a larger shape are left for it.</summary>
    public void FindAutomatch()
    {
        var fork = core.Results!;
        fork.matchResult.Clear();
        fork.shapeResult.Clear();
        if (core.Changes == _calmBoard && _nextMoved > RestedSince) return;

        ReadColors();
        Scan(_ready, fork.matchResult);
        _calmBoard = fork.matchResult.Count == 0 ? core.Changes : -1;
        if (fork.matchResult.Count == 0) return;

        _pending.Clear();
        _pendingShapes.Clear();
        Scan(_colors, _pending);
        ShapeSearcher.FindReadyShapes(core, fork.matchResult, _pending, _used, fork.shapeResult, _pendingShapes);
        if (_pendingShapes.Count == 0) return;

        foreach (var shape in _pendingShapes)
            foreach (var cell in shape.indexes)
                _ready[cell] = 0;
        fork.matchResult.Clear();
        Scan(_ready, fork.matchResult);
    }

    /// <summary>Pieces that moved after this time do not match yet.</summary>
    double RestedSince => core.Time - core.Match3Config.MatchAfterFallDelay;

    void ReadColors()
    {
        if (_colors.Length != core.FieldArea)
        {
            _colors = new uint[core.FieldArea];
            _ready = new uint[core.FieldArea];
        }

        var restedSince = RestedSince;
        _nextMoved = double.PositiveInfinity;
        var (chips, cells) = (core.Chips, core.Cells);
        for (int i = 0; i < _colors.Length; i++)
        {
            var chip = chips[i];
            var canMatch = chip is { CanMatch: true } && cells[i] != null && !core.IsDelayed(i, true) && !core.IsCovered(i);
            _colors[i] = canMatch ? chip!.color : 0;
            var isReady = canMatch && chip!.lastMovedTime <= restedSince;
            _ready[i] = isReady ? chip!.color : 0;
            if (canMatch && !isReady) _nextMoved = Math.Min(_nextMoved, chip!.lastMovedTime);
        }
    }

    void AddSwapped(int index)
    {
        // The swapped piece has only just moved; the others must have rested.
        if (core.Chips[index] is { CanMatch: true } chip)
            AddMatches(_ready, core.Results!.matchResult, index, chip.color, bothWays: true);
    }

    void Scan(uint[] colors, CellSet matches)
    {
        for (int i = 0; i < colors.Length - 1; i++)
        {
            var color = colors[i];
            var below = i + core.FieldWidth;
            // Most pieces have no equal next to or below them.
            if (color != 0 && (colors[i + 1] == color || below < colors.Length && colors[below] == color))
                AddMatches(colors, matches, i, color, bothWays: false);
        }
    }

    /// <summary>Adds the squares and lines that the piece completes; a scan of the whole board needs to look only right and down.</summary>
    void AddMatches(uint[] colors, CellSet matches, int index, uint color, bool bothWays)
    {
        var width = core.FieldWidth;
        var x = index % width;
        var y = index / width;
        var right = width - 1 - x;
        var below = core.FieldHeight - 1 - y;

        if (right > 0 && below > 0) AddSquare(colors, matches, index, 1, width, color);
        if (bothWays)
        {
            if (right > 0 && y > 0) AddSquare(colors, matches, index, 1, -width, color);
            if (x > 0 && below > 0) AddSquare(colors, matches, index, -1, width, color);
            if (x > 0 && y > 0) AddSquare(colors, matches, index, -1, -width, color);
        }
        AddLine(colors, matches, index, width, below, bothWays ? y : 0, color);
        AddLine(colors, matches, index, 1, right, bothWays ? x : 0, color);
    }

    static void AddSquare(uint[] colors, CellSet matches, int index, int sideways, int upright, uint color)
    {
        if (colors[index + sideways] != color || colors[index + upright] != color || colors[index + sideways + upright] != color) return;

        matches.Add(index);
        matches.Add(index + sideways);
        matches.Add(index + upright);
        matches.Add(index + sideways + upright);
    }

    static void AddLine(uint[] colors, CellSet matches, int index, int step, int roomAhead, int roomBehind, uint color)
    {
        var ahead = Run(colors, index, step, roomAhead, color);
        var behind = Run(colors, index, -step, roomBehind, color);
        if (1 + ahead + behind < ShortestRun) return;

        matches.Add(index);
        for (int i = 1; i <= ahead; i++) matches.Add(index + step * i);
        for (int i = 1; i <= behind; i++) matches.Add(index - step * i);
    }

    static int Run(uint[] colors, int index, int step, int room, uint color)
    {
        var length = 0;
        while (length < room && colors[index + step * (length + 1)] == color) length++;
        return length;
    }
}
