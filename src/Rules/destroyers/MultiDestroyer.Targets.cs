using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

partial class MultiDestroyer
{
    const int ColorCount = 32;

    /// <summary>Whether a MULTI may clear the piece at the cell. Chains and ice do not protect it.</summary>
    public static bool CanSelectChip(GameFieldBoard board, int index) =>
        board.Chips[index] is { type: TYPE.COLOR, Idle: true, amber: 0 } && board.Cells[index] != null
        && board.IsIndexInViewport(index) && !board.IsDelayedHard(index) && !board.IsCovered(index);

    /// <summary>Whether a MULTI with another special may turn the piece at the cell into one.</summary>
    public static bool CanSelectSpecChip(GameFieldBoard board, int index, bool includeProtectedChips) =>
        board.Chips[index] is { type: TYPE.COLOR, Idle: true, amber: 0 } chip && (includeProtectedChips || !chip.HasProtects)
        && board.Cells[index] != null && !board.IsDelayed(index, true) && !board.IsCovered(index);

    /// <summary>A golden MULTI merged with another kind of special clears two colours, so it needs two targets. Everything else can be swapped.</summary>
    public static bool CanMerge(GameFieldLogicCore core, int from, int to)
    {
        if (!IsGolden(core) || core.Chips[from] is not { CanActivate: true } moved || core.Chips[to] is not { CanActivate: true } met) return true;
        if (moved.type == met.type) return true;
        if (moved.type != TYPE.MULTI && met.type != TYPE.MULTI) return true;

        var found = 0;
        for (int i = 0; i < core.FieldArea; i++)
            if (CanSelectSpecChip(core, i, includeProtectedChips: false) && ++found == 2)
                return true;
        return false;
    }

    /// <summary>The pieces of the colour, in random order.</summary>
    public static List<int> GetColorTargets(GameFieldLogicCore core, uint color) => InRandomOrder(core, FindColorTargets(core, color));

    /// <summary>Returns the pieces of the most frequent colour except the given one, in random order.</summary>
    public static List<int> GetDominantTargets(GameFieldLogicCore core, uint exceptColor) =>
        InRandomOrder(core, FindDominantTargets(core, exceptColor));

    /// <summary>Returns the pieces of the colour, except those that the current fork has already hit.</summary>
    internal static List<int> FindColorTargets(GameFieldLogicCore core, uint color)
    {
        var targets = new List<int>();
        for (int i = 0; i < core.FieldArea; i++)
            if (core.Chips[i]?.color == color && CanSelectChip(core, i) && core.Results?.destroyResult.ContainsKey(i) != true)
                targets.Add(i);
        return targets;
    }

    internal static List<int> FindDominantTargets(GameFieldLogicCore core, uint exceptColor)
    {
        var targets = new List<int>();
        for (int i = 0; i < core.FieldArea; i++)
            if (CanSelectChip(core, i))
                targets.Add(i);
        KeepDominant(core, targets, exceptColor);
        return targets;
    }

    static List<int> InRandomOrder(GameFieldLogicCore core, List<int> targets)
    {
        core.Reshuffler.LogicShuffle(targets);
        return targets;
    }

    static List<int> GetSpecTargets(GameFieldLogicCore core, uint exceptColor)
    {
        var targets = new List<int>();
        for (int i = 0; i < core.FieldArea; i++)
            if (CanSelectSpecChip(core, i, includeProtectedChips: true))
                targets.Add(i);
        KeepDominant(core, targets, exceptColor);
        return InRandomOrder(core, targets);
    }

    /// <summary>The first of several equally frequent colours is used.</summary>
    static void KeepDominant(GameFieldLogicCore core, List<int> targets, uint exceptColor)
    {
        Span<int> counts = stackalloc int[ColorCount];
        foreach (var index in targets) counts[(int)core.Chips[index]!.color]++;
        counts[(int)exceptColor] = 0;

        uint dominant = 0;
        foreach (var index in targets)
        {
            var color = core.Chips[index]!.color;
            if (counts[(int)color] > counts[(int)dominant]) dominant = color;
        }
        targets.RemoveAll(index => core.Chips[index]!.color != dominant);
    }

    /// <summary>Diagonal after diagonal, turning at each end.</summary>
    static List<int> ZigzagSort(GameFieldLogicCore core, List<int> indices)
    {
        var sorted = new List<int>(indices);
        sorted.Sort((a, b) => Place(a).CompareTo(Place(b)));
        return sorted;

        (int diagonal, int step) Place(int index)
        {
            var (x, y) = core.IndexToIndexedXY(index);
            return (x + y, (x + y) % 2 == 0 ? y : -y);
        }
    }
}
