using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>Hits single cells and whole areas, and passes hits on to neighbours.</summary>
public static partial class BaseDestroyer
{
    /// <summary>Hits one cell. Returns false if it was skipped.</summary>
    public static bool Destroy(GameFieldLogicCore core, int index, float delay, ATTACK_TYPE type)
    {
        var fork = core.Results!;
        if (!core.IsIndexInViewport(index) || core.IsCellNullOrInvisibleBlocker(index) || core.IsDelayedHard(index)) return false;

        var cell = core.Cells[index]!;
        var chip = core.Chips[index];
        if (fork.destroyResult.TryGetValue(index, out var earlier)
            && !(chip == null && cell.isHardGlass && fork.matchResult.Contains(index))
            && !TakesOtherColors(cell, earlier.color)) return false;

        if (chip is not { Activable: true, HasProtects: false })
            fork.AddDelay(index, delay + GameFieldConfig.DESTROY_DELAY, GameFieldDelays.DelayType.REGULAR);

        if (type != ATTACK_TYPE.INSTANT && !core.IsCovered(index) && IsDeferred(core, cell, chip, type))
        {
            fork.delayedAttacks.Add((index, delay));
            if (chip is { Activable: true }) chip.activableStatus = ACTIVABLE_STATUS.ATTACKED;
            return true;
        }

        var color = type is ATTACK_TYPE.MATCH or ATTACK_TYPE.MULTI && chip is { type: TYPE.COLOR } ? chip.color : 0;
        var result = core.Attack(index, delay, type == ATTACK_TYPE.MATCH ? color : 0, type == ATTACK_TYPE.MULTI);
        if (result == ATTACK_RESULT.NONE) return true;

        fork.destroyResult[index] = (result, 0);
        if (result == ATTACK_RESULT.ATTACK_NEIGHBOUR && type is not (ATTACK_TYPE.JUST_ATTACK or ATTACK_TYPE.SINGLE))
            ProcessNeighboards(core, index, delay, type, color);
        return true;
    }

    /// <summary>
    /// Creates a blast around the centre. Cells in the shake list only shake; fences break in the given list, or without one in the destroyed cells.
    /// </summary>
    public static void DestroyArea(GameFieldLogicCore core, int initialIndex, ATTACK_TYPE type, List<(int index, float delay)> destroyList,
        List<(int index, float delay)>? shakeList = null, List<(int index, float delay)>? fenceDestroyList = null)
    {
        if (type != ATTACK_TYPE.FLY) SortByDelay(destroyList);
        DestroyFences(core, initialIndex, fenceDestroyList ?? destroyList, type);
        foreach (var (index, delay) in destroyList) Destroy(core, index, delay, type);
        core.ImpulseArea(destroyList, initialIndex);
        if (shakeList != null) core.ImpulseArea(shakeList, initialIndex);
    }

    /// <summary>Breaks the fences that face the centre. A line breaks only those across its way.</summary>
    public static void DestroyFences(GameFieldLogicCore core, int initialIndex, List<(int index, float delay)> list, ATTACK_TYPE type)
    {
        if (!core.Fences.LevelHasFenceLogic()) return;

        foreach (var (index, delay) in list)
        {
            if (core.IsCovered(index)) continue;
            var (dx, dy) = core.IndexedDistance(initialIndex, index);
            if (type == ATTACK_TYPE.LINEAR && Math.Abs(dx) > Math.Abs(dy)) dy = 0;
            else if (type == ATTACK_TYPE.LINEAR && Math.Abs(dx) < Math.Abs(dy)) dx = 0;

            if (dx < 0) Break(index + 1, GameFieldGeometricUtil.Direction.RIGHT);
            if (dx > 0) Break(index - 1, GameFieldGeometricUtil.Direction.LEFT);
            if (dy < 0) Break(index + core.FieldWidth, GameFieldGeometricUtil.Direction.BOTTOM);
            if (dy > 0) Break(index - core.FieldWidth, GameFieldGeometricUtil.Direction.TOP);

            void Break(int beyond, GameFieldGeometricUtil.Direction side)
            {
                if (!core.IsCovered(beyond)) core.DestroyFence(index, side, delay);
            }
        }
    }

    /// <summary>Cells hit at the same time keep their order, so that the same game gives the same result.</summary>
    internal static void SortByDelay(List<(int index, float delay)> list)
    {
        for (int i = 1; i < list.Count; i++)
        {
            var entry = list[i];
            var place = i;
            for (; place > 0 && list[place - 1].delay > entry.delay; place--) list[place] = list[place - 1];
            list[place] = entry;
        }
    }

    /// <summary>Obstacles with coloured slots may take a hit of another colour in the same fork.</summary>
    static bool TakesOtherColors(GameFieldCellData cell, uint hitColor) =>
        hitColor != 0 && cell.type is GameFieldCellData.TYPE.MINIBAR or GameFieldCellData.TYPE.TYR;

    /// <summary>Whether the hit has consequences of its own and needs a fork that is due when the blast arrives.</summary>
    static bool IsDeferred(GameFieldLogicCore core, GameFieldCellData cell, GameFieldChipData? chip, ATTACK_TYPE type)
    {
        if (type != ATTACK_TYPE.JUST_ATTACK && chip is { CanAttackActivable: true }) return true;
        if (chip is { HasProtects: false } && PieceKinds.Of(chip.type).HasSequel) return true;
        return cell.type switch
        {
            GameFieldCellData.TYPE.FLOWER_POT => cell.grade != 0,
            GameFieldCellData.TYPE.CAMERA or GameFieldCellData.TYPE.MONKEY => type != ATTACK_TYPE.FLY,
            _ => EndsWithNextHit(core, cell),
        };
    }

    /// <summary>Whether the next hit on the obstacle triggers something.</summary>
    static bool EndsWithNextHit(GameFieldLogicCore core, GameFieldCellData cell) =>
        cell.type is GameFieldCellData.TYPE.PENDANT_BOX or GameFieldCellData.TYPE.TYR or GameFieldCellData.TYPE.UMBRELLA
        && core.MultiCellGrade(cell.baseIndex) == 1;
}
