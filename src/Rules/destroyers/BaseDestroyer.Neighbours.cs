/*
 * Spreads a hit to the cells around it. ProcessNeighboards filters each neighbour through
 * IsOpenToNeighbour; a match or multi hit then goes to HitByMatch, which compares colours, while
 * other attack types reach only amber, through HitAmber. Outcomes go into the fork in
 * core.Results, which must be set: destroyResult for hits made now, delayedAttacks for hits left
 * for later, and delays for busy cells. The filter reads the same records, so a hit on one
 * neighbour affects what later hits may do.
 */
using match3.model;

namespace match3.rules.destroyers;

partial class BaseDestroyer
{
    /// <summary>Passes the destruction of a piece on to the neighbouring cells.</summary>
    public static void ProcessNeighboards(GameFieldLogicCore core, int index, float delay, ATTACK_TYPE type, uint color)
    {
        foreach (var neighbour in core.FindNeighbours(index))
            if (IsOpenToNeighbour(core, index, neighbour, color))
                if (type is ATTACK_TYPE.MATCH or ATTACK_TYPE.MULTI) HitByMatch(core, index, neighbour, delay, color);
                else HitAmber(core, neighbour, delay);
    }

    /// <summary>Whether a match of that colour next to the cell hits it.</summary>
    public static bool CanAttackByMatch(GameFieldLogicCore core, int index, uint color)
    {
        if (!core.CanAttack(index)) return false;
        var cell = core.Cells[index]!;
        // Under a cloud, a hidden field or a towel, colour does not matter, so the obstacle and
        // the piece are not asked.
        if (cell.inCloud || cell.inHiddenField || core.GetTowel(index) >= 0) return true;

        var kind = ObstacleKinds.Of(cell);
        // A large obstacle is searched from its base cell, as any of its four cells may hold the
        // colour. If the obstacle does not react, the piece decides, and a cell without a piece
        // gives false.
        return kind.HitByMatch switch
        {
            MatchHit.Any => true,
            MatchHit.OwnColor when (kind.IsLarge ? HasSlot(core, cell.baseIndex, color) : cell.color == color) => true,
            _ => core.Chips[index] is { } chip && IsHitByMatch(chip, color),
        };
    }

    static bool IsOpenToNeighbour(GameFieldLogicCore core, int from, int index, uint color)
    {
        var fork = core.Results!;
        if (core.IsCellNullOrInvisibleBlocker(index) || fork.matchResult.Contains(index) || core.IsDelayed(index, true)
            || fork.HasDelayedAttackAt(index) || core.Fences.IsFenceBetweenCells(from, index)) return false;
        // A cell already hit in this fork opens again only for coloured slots and a different
        // colour. If a minibar stored 3, colour 5 gets through but another 3 does not; a stored 0
        // blocks every colour.
        return !fork.destroyResult.TryGetValue(index, out var earlier)
            || TakesOtherColors(core.Cells[index]!, earlier.color) && earlier.color != color;
    }

    static void HitByMatch(GameFieldLogicCore core, int from, int index, float delay, uint color)
    {
        var fork = core.Results!;
        var chip = core.Chips[index];
        if (!CanAttackByMatch(core, index, color))
        {
            if (chip is { ice: > 0 }) core.ImpulseChip(index, from, delay);
            return;
        }

        var cell = core.Cells[index]!;
        // A deferred hit writes no destroyResult. Its entry in delayedAttacks makes
        // IsOpenToNeighbour reject the cell from then on.
        if (!core.IsCovered(index) && IsDeferredByMatch(core, cell, chip))
        {
            fork.delayedAttacks.Add((index, delay));
            fork.AddDelay(index, delay + GameFieldConfig.DESTROY_DELAY, GameFieldDelays.DelayType.REGULAR);
            return;
        }

        var hasSlots = cell.type is GameFieldCellData.TYPE.MINIBAR or GameFieldCellData.TYPE.TYR;
        var keepsColor = hasSlots || cell.type == GameFieldCellData.TYPE.UMBRELLA;
        var result = core.Attack(index, delay, color, false);
        if (result == ATTACK_RESULT.NONE) return;
        fork.destroyResult[index] = (result, keepsColor ? color : 0);
        // Obstacles with slots get no delay, because IsOpenToNeighbour rejects delayed cells and a
        // second colour could not reach them in this fork.
        if (!hasSlots) fork.AddDelay(index, delay + GameFieldConfig.DESTROY_DELAY, GameFieldDelays.DelayType.REGULAR);
    }

    static bool IsDeferredByMatch(GameFieldLogicCore core, GameFieldCellData cell, GameFieldChipData? chip)
    {
        if (chip is { HasProtects: false } && PieceKinds.Of(chip.type).HasSequel) return true;
        return cell.type switch
        {
            GameFieldCellData.TYPE.CAMERA or GameFieldCellData.TYPE.MONKEY => true,
            GameFieldCellData.TYPE.FLOWER_POT => cell.grade == 1,
            _ => EndsWithNextHit(core, cell),
        };
    }

    static void HitAmber(GameFieldLogicCore core, int index, float delay)
    {
        if (core.Chips[index] is not { amber: > 0 } || core.IsCovered(index)) return;

        var result = core.Attack(index, delay, 0, false);
        if (result == ATTACK_RESULT.NONE) return;
        core.Results!.destroyResult[index] = (result, 0);
        core.Results.AddDelay(index, delay + GameFieldConfig.DESTROY_DELAY, GameFieldDelays.DelayType.REGULAR);
    }

    static bool IsHitByMatch(GameFieldChipData chip, uint color)
    {
        // Amber is tested before the other protections: it yields to any colour, while a piece
        // with protection but no amber is not hit from the side.
        if (chip.amber > 0) return true;
        if (chip.HasProtects) return false;
        return PieceKinds.Of(chip.type).HitByMatch switch
        {
            MatchHit.Any => true,
            MatchHit.OwnColor => chip.color == color,
            MatchHit.LastGrade => chip.grade == 1,
            _ => false,
        };
    }

    /// <summary>Whether one of the four cells still waits for the colour.</summary>
    static bool HasSlot(GameFieldLogicCore core, int baseIndex, uint color)
    {
        // Each cell can hold two awaited colours, one in color and one in additionalData.
        foreach (var index in core.Get2By2Indexes(baseIndex))
            if (core.Cells[index]!.color == color || core.Cells[index]!.additionalData == color)
                return true;
        return false;
    }
}
