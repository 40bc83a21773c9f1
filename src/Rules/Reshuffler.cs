using match3.model;
using match3.rules.search;

namespace match3.rules;

/// <summary>Finds a new arrangement for the board's pieces, and shuffles lists for the other rules.</summary>
public sealed class Reshuffler(GameFieldLogicCore controller)
{
    /// <summary>Number of failed arrangements after which one more piece changes its colour.</summary>
    const int AttemptsPerColor = 200;

    const int AttemptsTotal = 1000;

    readonly List<GameFieldChipData> _movingChips = [];
    readonly List<int> _fromIndexes = [];
    readonly List<int> _toIndexes = [];
    readonly List<uint> _colors = [];
    GameFieldChipData?[] _tempChips = [];
    int _attempts;

    /// <summary>Whether the last run found an arrangement.</summary>
    public bool succeed { get; private set; }

    /// <summary>Where each piece goes, and its new colour unless that is 0.</summary>
    public List<(int from, int to, uint color)> transformation { get; private set; } = [];

    /// <summary>Looks for an arrangement that contains a match, without changing the board.</summary>
    public void Run()
    {
        succeed = false;
        transformation = [];
        _attempts = 0;
        _tempChips = [.. controller.Chips];
        FindMovingChips();
        if (_movingChips.Count < 2) return;

        var dominant = FindDominantColor();
        do DoReshuffle();
        while (!succeed && _attempts < AttemptsTotal && RecolorNext(dominant));
        if (!succeed) return;

        for (int i = 0; i < _movingChips.Count; i++)
        {
            var color = _movingChips[i].color;
            transformation.Add((_fromIndexes[i], _toIndexes[i], color == controller.Chips[_fromIndexes[i]]!.color ? 0 : color));
        }
    }

    /// <summary>A shuffle that leaves no element in its place.</summary>
    public void ShuffleMove<T>(IList<T> list) => Shuffle(list, controller.LogicRandom, 1);

    /// <summary>For choices that affect the board.</summary>
    public void LogicShuffle<T>(IList<T> list) => Shuffle(list, controller.LogicRandom, 0);

    /// <summary>For choices that do not affect the board.</summary>
    public void OtherShuffle<T>(IList<T> list) => Shuffle(list, controller.OtherRandom, 0);

    /// <summary>Protected pieces stay where they are, but may be part of a match.</summary>
    void FindMovingChips()
    {
        _movingChips.Clear();
        _fromIndexes.Clear();
        _toIndexes.Clear();
        _colors.Clear();
        for (int i = 0; i < controller.FieldArea; i++)
        {
            if (controller.Chips[i] is not { } chip || !(chip.CanMatch || chip.CanActivate)) continue;
            if (controller.Cells[i] == null || !controller.IsIndexInViewport(i) || controller.IsCovered(i)) continue;
            if (chip.color != 0) _colors.Add(chip.color);
            if (chip.HasProtects) continue;
            _fromIndexes.Add(i);
            _toIndexes.Add(i);
            _movingChips.Add(chip.Clone());
        }
    }

    /// <summary>Returns the first of equally frequent colours; 0 if there is none.</summary>
    uint FindDominantColor()
    {
        var dominant = 0u;
        var most = 0;
        foreach (var color in _colors)
        {
            var count = 0;
            foreach (var other in _colors)
                if (other == color)
                    count++;
            if (count <= most) continue;
            most = count;
            dominant = color;
        }
        return dominant;
    }

    bool RecolorNext(uint dominant)
    {
        if (dominant == 0) return false;
        var next = _movingChips.Find(chip => chip.color != 0 && chip.color != dominant && !controller.Flowerpots.HasThrown(chip));
        if (next == null) return false;
        next.color = dominant;
        return true;
    }

    void DoReshuffle()
    {
        for (int i = 0; i < AttemptsPerColor && !succeed; i++)
        {
            ShuffleMove(_toIndexes);
            for (int chip = 0; chip < _movingChips.Count; chip++) _tempChips[_toIndexes[chip]] = _movingChips[chip];
            succeed = PatternMoveSearcher.HasMatch(controller, _tempChips, viewportOnly: true);
            _attempts++;
        }
    }

    static void Shuffle<T>(IList<T> list, GameFieldRandom random, int nearest)
    {
        for (int i = 0; i < list.Count - 1; i++)
        {
            var other = random.Next(i + nearest, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
