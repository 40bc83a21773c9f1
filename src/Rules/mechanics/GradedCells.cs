/*
 * Applies hits to obstacles that occupy a single cell and keep their remaining hits in its grade.
 * Blocks, colour boxes and other obstacles share TakeGrade, which counts the hit for the goal and
 * turns the cell into a regular one at grade 0; their callers then send the changed cell to the
 * view. Water has its own path, since it may carry a floater.
 */
using match3.model;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Obstacles of one cell that lose a grade with each hit: boxes, statues and water.</summary>
public static class GradedCells
{
    public static ATTACK_RESULT AttackBlock(GameFieldLogicCore core, int index, float delay)
    {
        var result = TakeGrade(core, index, delay);
        core.Effects?.Obstacles.UpdateBlock(index, core.Cells[index]!.GetData(true), delay);
        return result;
    }

    /// <summary>Opened by a match of its colour or by any blast.</summary>
    public static ATTACK_RESULT AttackColorBox(GameFieldLogicCore core, int index, uint matchColor, float delay)
    {
        if (matchColor != 0 && matchColor != core.Cells[index]!.color) return ATTACK_RESULT.NONE;

        var result = TakeGrade(core, index, delay);
        core.Effects?.Obstacles.UpdateColorBox(index, core.Cells[index]!.GetData(true), delay);
        return result;
    }

    /// <summary>An obstacle that only breaks, hit by hit.</summary>
    public static ATTACK_RESULT AttackObstacle(GameFieldLogicCore core, int index, float delay)
    {
        // Read before TakeGrade, which resets the type to REGULAR on the last hit.
        var type = core.Cells[index]!.type;
        var result = TakeGrade(core, index, delay);
        var data = core.Cells[index]!.GetData(true);
        // Recorded games have a separate command for statues.
        if (type == GameFieldCellData.TYPE.STATUE) core.Effects?.Obstacles.UpdateStatue(index, data, delay);
        else core.Effects?.Obstacles.UpdateObstacle(index, type, data, delay);
        return result;
    }

    /// <summary>When the water is gone its floater moves on.</summary>
    public static ATTACK_RESULT AttackWater(GameFieldLogicCore core, int index, float delay)
    {
        var cell = core.Cells[index]!;
        var hasFloater = core.Chips[index] is { type: GameFieldChipData.TYPE.FLOATER };
        cell.grade--;
        if (cell.grade == 0)
        {
            cell.type = GameFieldCellData.TYPE.REGULAR;
            // The floater is only queued here with its time; this method does not move it.
            if (hasFloater) core.Results!.floatersAttacked.Add((index, delay));
            core.Results!.SetDelay(index, delay, DelayType.REGULAR);
        }
        core.Effects?.Machines.UpdateWater(index, hasFloater, cell.GetData(true), delay);
        return cell.grade == 0 ? ATTACK_RESULT.DESTRUCTION : ATTACK_RESULT.DAMAGE;
    }

    static ATTACK_RESULT TakeGrade(GameFieldLogicCore core, int index, float delay)
    {
        var cell = core.Cells[index]!;
        // The kind and the goal both need the cell as it was before the hit, so they come before
        // the grade and type change. Every hit is passed to the goals, not just the last.
        var kind = ObstacleKinds.Of(cell);
        core.GoalsController.CollectCell(core, cell, delay);
        cell.grade--;
        if (cell.grade > 0) return ATTACK_RESULT.DAMAGE;

        cell.type = GameFieldCellData.TYPE.REGULAR;
        core.Results!.AddDelay(index, delay + kind.FallDelay, DelayType.REGULAR);
        return ATTACK_RESULT.DESTRUCTION;
    }
}
