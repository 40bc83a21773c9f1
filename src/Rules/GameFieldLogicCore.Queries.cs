using match3.model;
using match3.rules.destroyers;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules;

/// <summary>What the board tells about its cells.</summary>
partial class GameFieldLogicCore
{
    /// <summary>The latest end of any delay of the attempt.</summary>
    public double MaxDelayUntil => _delays.MaxDelayUntil;

    public bool IsCellNullOrInvisibleBlocker(int index) => Cells[index] is null or { type: CellType.BOX, grade: 0 };

    /// <summary>Whether a cloud, hidden field, towel or mat lies over the cell.</summary>
    public bool IsCovered(int index) =>
        Cells[index] is { } cell && (cell.inCloud || cell.inHiddenField || GetTowel(index) >= 0 || GetMat(index) >= 0);

    /// <summary>Whether the cell is busy. Cells off the board always are, and on request those off the screen.</summary>
    public bool IsDelayed(int index, bool viewportOnly) =>
        (uint)index >= (uint)FieldArea || (viewportOnly && !IsIndexInViewport(index)) || _delays.Delayed(index);

    public bool IsDelayedHard(int index) => _delays.DelayedHard(index);

    /// <summary>Whether the cell can take a piece that the player moves; it may be empty.</summary>
    public bool CanMoveChipTo(int index) =>
        !IsDelayed(index, true) && Chips[index] is null or { CanMove: true } && Cells[index] is { IsBlocker: false } && !IsCovered(index);

    public bool CanMoveChip(int index) => CanMoveChipTo(index) && Chips[index] != null;

    /// <summary>The two cells are taken to be neighbours.</summary>
    public bool CanSwap(int from, int to) =>
        from != to && from >= 0 && to >= 0 && CanMoveChip(from) && CanMoveChipTo(to) && !Fences.IsFenceBetweenCells(from, to);

    public bool CanActivateOnTap(int index)
    {
        if (Cells[index] == null || Chips[index] is not { CanActivate: true } chip || IsDelayed(index, true) || IsCovered(index)) return false;
        return chip.type != ChipType.MULTI || HasMultiTarget();
    }

    bool HasMultiTarget()
    {
        for (int i = 0; i < FieldArea; i++)
            if (MultiDestroyer.CanSelectChip(this, i))
                return true;
        return false;
    }

    public bool CanUseBoosterAt(int index, BoosterType booster)
    {
        if (Cells[index] is not { inHiddenField: false } cell) return false;
        if (booster == BoosterType.BOOSTER_2) return !IsCellNullOrInvisibleBlocker(index);
        if (IsDelayed(index, true) || !CanAttack(index)) return false;
        if (IsCovered(index) || cell.glassCounter > 0) return true;
        return Chips[index] is not { type: ChipType.MULTI, HasProtects: false } || CanActivateOnTap(index);
    }

    public bool CanImpulse(int target, int from) => target != from && Chips[target] != null && !IsCovered(target);

    public bool CanHighlightCell(int index) =>
        Cells[index] is { IsBlocker: false, glassCounter: 0, hasCarpet: false } && !IsCovered(index) && Chips[index] is null or { amber: 0 };

    public bool HasNeighbourMulti(int index)
    {
        foreach (var neighbour in FindNeighbours(index))
            if (Chips[neighbour] is { type: ChipType.MULTI })
                return true;
        return false;
    }

    /// <summary>The cells that stay bright while the player chooses where to use a booster.</summary>
    public List<int> GetFieldBoosterMaskIndexes()
    {
        var indexes = new List<int>();
        for (int i = 0; i < FieldArea; i++)
            if (!IsCellNullOrInvisibleBlocker(i) && IsIndexInViewport(i) && !Cells[i]!.inHiddenField)
                indexes.Add(i);
        return indexes;
    }

    /// <summary>Whether a hit on the cell would do anything now.</summary>
    public bool CanAttack(int index)
    {
        if (IsCellNullOrInvisibleBlocker(index) || !IsIndexInViewport(index) || IsDelayedHard(index) || GetMat(index) >= 0) return false;
        if (IsCovered(index)) return true;

        var cell = Cells[index]!;
        var chip = Chips[index];
        if (cell.glassCounter > 0 && chip is { type: ChipType.PENDANT or ChipType.FISH }) return true;
        return chip is null or { type: ChipType.FLOATER } ? cell.CanDamageCell : chip.CanDamage;
    }

    /// <summary>The number of the towel over the cell, -1 for none.</summary>
    public int GetTowel(int index)
    {
        for (int i = 0; i < Towels.Count; i++)
        {
            var (dx, dy) = IndexedDistance(Towels[i].top, index);
            if (dx == 0 && dy >= 0 && dy < Towels[i].length) return i;
        }
        return -1;
    }

    /// <summary>The number of the mat over the cell, -1 for none.</summary>
    public int GetMat(int index)
    {
        for (int i = 0; i < Mats.Count; i++)
        {
            var (dx, dy) = IndexedDistance(Mats[i].mIndex, index);
            if (dx >= 0 && dx < Mats[i].width && dy >= 0 && dy < Mats[i].height) return i;
        }
        return -1;
    }

    public bool IsMatInViewport(int mat)
    {
        if (mat >= Mats.Count) return false;
        var (corner, width, height, _, _) = Mats[mat];
        return IsIndexInViewport(corner) && IsIndexInViewport(IndexAtDistance(corner, width - 1, height - 1));
    }

    public int FindMatWithColor(uint color)
    {
        for (int i = 0; i < Mats.Count; i++)
            if (Mats[i].color == color && IsMatInViewport(i))
                return i;
        return -1;
    }

    public bool HasRuneAt(int index) =>
        index < Runes.Length && (Runes[index].type != GameFieldRuneData.RUNE_TYPE.none || Runes[index].links.Count > 0);

    /// <summary>Pieces of the type, and of the colour unless it is 0.</summary>
    public int CountFieldChips(ChipType type, uint color, bool allField)
    {
        var count = 0;
        for (int i = 0; i < Chips.Length; i++)
            if (Chips[i] is { } chip && chip.type == type && (color == 0 || chip.color == color)
                && (type != ChipType.CRAB_IN_SUB || chip.additionalData != 0) && (allField || IsIndexInViewport(i)))
                count++;
        return count;
    }

    public int CountViewportTags()
    {
        var count = 0;
        for (int i = 0; i < Chips.Length; i++)
            if (Chips[i] is { tag: true } && IsIndexInViewport(i))
                count++;
        return count;
    }

    public int GetTotalPopcornMachinesBagsLeft()
    {
        var bags = 0u;
        for (int i = 0; i < Cells.Length; i++)
            if (Cells[i] is { type: CellType.POPCORN_MACHINE } cell && cell.baseIndex == i)
                bags += cell.popcornMachineBagsCount;
        return (int)bags;
    }

    /// <summary>The specials that magic time sets off.</summary>
    public List<int> GetActiveAbles()
    {
        var indexes = new List<int>();
        for (int i = 0; i < Chips.Length; i++)
            if (Chips[i] is { Activable: true, HasProtects: false } && IsIndexInViewport(i))
                indexes.Add(i);
        return indexes;
    }

    public List<(ChipType type, int count)> GetActivablesCount() =>
        [.. GetActiveAbles().GroupBy(index => Chips[index]!.type).Select(group => (group.Key, group.Count()))];

    public int FindMultiPreLoseIndex()
    {
        for (int i = 0; i < Chips.Length; i++)
            if (Chips[i] is { type: ChipType.MULTI, CanActivate: true } && IsIndexInViewport(i))
                return i;
        return -1;
    }

    /// <summary>Hits left on a two-by-two obstacle.</summary>
    public int MultiCellGrade(int baseIndex) => Cells[baseIndex]!.type switch
    {
        CellType.CAKE or CellType.PENDANT_BOX or CellType.FRIDGE or CellType.SAFE => (int)Cells[baseIndex]!.grade,
        CellType.MINIBAR => MinibarGrade(baseIndex),
        CellType.TYR => TirGrade(baseIndex),
        CellType.UMBRELLA => UmbrellaGrade(baseIndex),
        _ => 0,
    };

    public int MinibarGrade(int baseIndex)
    {
        var bottles = 0;
        foreach (var index in Get2By2Indexes(baseIndex))
            if (Cells[index]!.color != 0)
                bottles++;
        return bottles;
    }

    public int TirGrade(int baseIndex)
    {
        var slots = 0;
        foreach (var index in Get2By2Indexes(baseIndex))
        {
            if (Cells[index]!.color != 0) slots++;
            if (Cells[index]!.additionalData != 0) slots++;
        }
        return slots;
    }

    /// <summary>An umbrella counts its layers as a tyr its slots.</summary>
    public int UmbrellaGrade(int baseIndex) => TirGrade(baseIndex);

    /// <summary>Column and row of a piece, between two cells while it falls.</summary>
    public (float x, float y) GetFallingChipPosition(int index)
    {
        if (Chips[index] is not { fallStep: { } step } chip) return IndexToIndexedXY(index);
        var (x, y) = IndexToIndexedXY(step.StartIndex);
        var (dx, dy) = IndexedDistance(step.StartIndex, step.EndIndex);
        var passed = GameFieldFall.GetStepPosition(step, (float)(Time - chip.fallStartTime));
        return (x + dx * passed, y + dy * passed);
    }

    /// <summary>Cells a second along each axis.</summary>
    public (float x, float y) GetFallingChipSpeed(int index)
    {
        const float moment = 0.001f;
        if (Chips[index] is not { fallStep: { } step } chip) return (0, 0);
        var (dx, dy) = IndexedDistance(step.StartIndex, step.EndIndex);
        var time = (float)(Time - chip.fallStartTime);
        var speed = (GameFieldFall.GetStepPosition(step, time + moment) - GameFieldFall.GetStepPosition(step, time)) / moment;
        return (dx * speed, dy * speed);
    }

    /// <summary>How many rockets fly to, or are about to hit, each cell.</summary>
    public void GetAllRocketTargets(Dictionary<int, int> targets)
    {
        targets.Clear();
        _propellerState.CountTargets(targets);
        foreach (var fork in _statesResults)
            foreach (var impact in fork.rocketImpacts)
                targets[impact.index] = targets.GetValueOrDefault(impact.index) + 1;
    }

    /// <summary>For the debug drawing.</summary>
    public List<(int index, string state, int forkId, double time, double until, GameFieldDelays.DelayType type)> GetAllDelays()
    {
        lock (_fieldLock)
            return [.. _delays.AllDelays().Select(delay =>
                (delay.index, delay.result.state?.Name ?? "NULL", delay.result.id, delay.result.time, delay.until, delay.type))];
    }

    /// <summary>For the debug drawing: the steps of falling pieces and the rows they will still fall.</summary>
    public List<(int index, int step, int prediction)> GetFallInfo()
    {
        var falls = new List<(int index, int step, int prediction)>();
        lock (_fieldLock)
            for (int i = 0; i < Chips.Length; i++)
                if (Chips[i] is { } chip && (chip.fallStep?.Number ?? 0) + chip.fallPrediction > 0)
                    falls.Add((i, chip.fallStep?.Number ?? 0, chip.fallPrediction));
        return falls;
    }
}
