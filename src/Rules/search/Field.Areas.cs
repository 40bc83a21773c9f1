using match3.model;
using match3.rules.destroyers;
using static match3.model.GameFieldChipData;

namespace match3.rules.search;

partial class Field
{
    static readonly (int x, int y)[] SingleImpact = [(0, 0)];

    readonly CellSet _neighbours = new();

    // For trying out targets, and for independent sums.
    Counted _trial = new(0, 0);
    Counted _best = new(0, 0);
    Counted _counted = new(0, 0);

    // Random order, to choose between equal targets.
    int[] _columns = [];
    int[] _rows = [];

    /// <summary>The cells in view, in random order.</summary>
    public int[] RandomizedViewportIndexes { get; private set; } = [];

    /// <summary>The specials that would be hit by the attack.</summary>
    public List<int> Activated { get; } = [];

    /// <summary>Creates new random orders, for the board's own choices or for those of a player.</summary>
    public void Randomize(bool forPlayer)
    {
        // A player's earlier questions must not influence the board's own choices.
        for (int i = 0; i < _columns.Length; i++) _columns[i] = i;
        for (int i = 0; i < _rows.Length; i++) _rows[i] = i;
        for (int i = 0; i < RandomizedViewportIndexes.Length; i++)
            RandomizedViewportIndexes[i] = controller.IndexedXYtoIndex(i % _columns.Length, i / _columns.Length);

        Shuffle(_columns);
        Shuffle(_rows);
        Shuffle(RandomizedViewportIndexes);

        void Shuffle(int[] list)
        {
            if (forPlayer) controller.Reshuffler.OtherShuffle(list);
            else controller.Reshuffler.LogicShuffle(list);
        }
    }

    /// <summary>Starts an evaluation in which nothing has been counted yet. It is valid until the next one begins.</summary>
    public Counted Begin()
    {
        _counted.Clear();
        return _counted;
    }

    public int GetCellValue(int index, Counted counted)
    {
        if (counted.Cells[index] || !controller.IsIndexInViewport(index)) return 0;

        counted.Cells[index] = true;
        if (controller.Chips[index] is { CanActivate: true }) Activated.Add(index);
        ref var value = ref _values[index];
        if (value.limitedValue == 0 || counted.Limits[value.limitId] >= _limits[value.limitId]) return value.freeValue;
        counted.Limits[value.limitId]++;
        return value.TotalValue;
    }

    public int AreaValue(int index, (int x, int y)[] area, Counted counted)
    {
        var (x, y) = controller.IndexToIndexedXY(index);
        var sum = 0;
        foreach (var (dx, dy) in area)
            if (controller.IsCellInField(x + dx, y + dy))
                sum += GetCellValue(controller.IndexedXYtoIndex(x + dx, y + dy), counted);
        return sum;
    }

    /// <summary>Returns the value of a row, and the column of its best cell.</summary>
    public (int value, int best) RowValue(int row, Counted counted) => LineValue(_columns, row * controller.FieldWidth, 1, counted);

    /// <summary>Returns the value of a column, and the row of its best cell.</summary>
    public (int value, int best) ColValue(int column, Counted counted) => LineValue(_rows, column, controller.FieldWidth, counted);

    public int CrossValue(int index, bool big, Counted counted)
    {
        var (column, row) = controller.IndexToIndexedXY(index);
        var reach = big ? 1 : 0;
        var sum = 0;
        for (var y = Math.Max(row - reach, 0); y <= Math.Min(row + reach, _rows.Length - 1); y++) sum += RowValue(y, counted).value;
        for (var x = Math.Max(column - reach, 0); x <= Math.Min(column + reach, _columns.Length - 1); x++) sum += ColValue(x, counted).value;
        return sum;
    }

    /// <summary>Returns the value of the matched cells and of everything next to them that the match hits.</summary>
    public int MatchValue(IReadOnlyList<int> match, uint color, Counted counted)
    {
        var sum = 0;
        _neighbours.Clear();
        for (int i = 0; i < match.Count; i++)
        {
            sum += GetCellValue(match[i], counted);
            foreach (var neighbour in controller.FindNeighbours(match[i])) _neighbours.Add(neighbour);
        }
        foreach (var neighbour in _neighbours)
            if (BaseDestroyer.CanAttackByMatch(controller, neighbour, color))
                sum += GetCellValue(neighbour, counted);
        return sum;
    }

    /// <summary>Returns the value of a match that is made by swapping the two pieces.</summary>
    public int MatchValueAfterSwap(int from, int to, IReadOnlyList<int> match, uint color, Counted counted)
    {
        ExchangePieces(from, to);
        var sum = MatchValue(match, color, counted);
        ExchangePieces(from, to);
        return sum;
    }

    /// <summary>Returns the value of a MULTI that is tapped (colour 0), or swapped with a piece whose colour it clears.</summary>
    public int MultiActivationValue(int from, int to, uint color, Counted counted)
    {
        List<int> targets;
        if (color != 0)
        {
            targets = MultiDestroyer.FindColorTargets(controller, color);
            targets.Remove(to);
            targets.Add(from);
        }
        else
        {
            targets = MultiDestroyer.FindDominantTargets(controller, 0);
            if (targets.Count > 0) color = controller.Chips[targets[0]]!.color;
        }
        return GetCellValue(to, counted) + MatchValue(targets, color, counted);
    }

    /// <summary>Returns the value of a rocket's small explosion and its best landing.</summary>
    public int RocketValue(int index, SPEC_LOGIC specLogic, uint orientation, Counted counted)
    {
        var sum = AreaValue(index, FlyDestroyer.NormalExplosion, counted);
        switch (specLogic)
        {
            case SPEC_LOGIC.NONE: return sum + FindMaxAreaValue(SingleImpact, counted).value;
            case SPEC_LOGIC.BOMB_FLY: return sum + FindMaxAreaValue(BombDestroyer.BOMB, counted).value;
            case SPEC_LOGIC.FLY_FLY:
                for (int i = 0; i < 3; i++) sum += FindMaxAreaValue(SingleImpact, counted).value;
                return sum;
            default: return sum + (orientation != 0 ? FindMaxColValue(counted) : FindMaxRowValue(counted)).value;
        }
    }

    /// <summary>Returns the best target for a blast; -1 for none. Everything it would hit becomes counted.</summary>
    public (int value, int target) FindMaxAreaValue((int x, int y)[] explosion, Counted counted)
    {
        var (most, target) = (0, -1);
        foreach (var index in RandomizedViewportIndexes)
        {
            if (TotalValue(index) < Valuable) continue;
            _trial.CopyFrom(counted);
            var value = AreaValue(index, explosion, _trial);
            if (KeepBest(value, ref most)) target = index;
        }
        if (target >= 0) counted.CopyFrom(_best);
        return (most, target);
    }

    public (int value, int target) FindMaxColValue(Counted counted)
    {
        var (most, target) = (0, -1);
        foreach (var column in _columns)
        {
            _trial.CopyFrom(counted);
            var (value, row) = ColValue(column, _trial);
            if (KeepBest(value, ref most)) target = controller.IndexedXYtoIndex(column, row);
        }
        counted.CopyFrom(_best);
        return (most, target);
    }

    public (int value, int target) FindMaxRowValue(Counted counted)
    {
        var (most, target) = (0, -1);
        foreach (var row in _rows)
        {
            _trial.CopyFrom(counted);
            var (value, column) = RowValue(row, _trial);
            if (KeepBest(value, ref most)) target = controller.IndexedXYtoIndex(column, row);
        }
        counted.CopyFrom(_best);
        return (most, target);
    }

    void InitOrders()
    {
        _columns = new int[Math.Min(controller.FieldWidth, GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH)];
        _rows = new int[Math.Min(controller.FieldHeight, GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT)];
        RandomizedViewportIndexes = new int[_columns.Length * _rows.Length];
    }

    (int value, int best) LineValue(int[] places, int start, int step, Counted counted)
    {
        var (sum, most, best) = (0, 0, 0);
        foreach (var place in places)
        {
            var value = GetCellValue(start + place * step, counted);
            sum += value;
            if (value <= most) continue;
            most = value;
            best = place;
        }
        return (sum, best);
    }

    /// <summary>Only the pieces change places, not the ground under them.</summary>
    void ExchangePieces(int from, int to)
    {
        ref var one = ref _values[from];
        ref var other = ref _values[to];
        (one.limitedValue, other.limitedValue) = (other.limitedValue, one.limitedValue);
        (one.limitId, other.limitId) = (other.limitId, one.limitId);
    }

    /// <summary>Keeps the trial unless an earlier one was better, so that the last of several equal targets is used.</summary>
    bool KeepBest(int value, ref int most)
    {
        if (value < most) return false;
        most = value;
        (_best, _trial) = (_trial, _best);
        return true;
    }
}
