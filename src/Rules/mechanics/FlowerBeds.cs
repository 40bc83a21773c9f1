/*
 * Lowers a bed's grade with each hit until it blooms, then checks whether the rest of its zone is
 * in bloom too. If so, all beds of the zone become regular cells together and are counted for the
 * goal in one call.
 */
using match3.model;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Beds that bloom hit by hit; a zone disappears once all of its beds are in bloom.</summary>
public static class FlowerBeds
{
    const uint InBloom = 1;

    public static ATTACK_RESULT AttackFlowerbed(GameFieldLogicCore core, int index, float delay)
    {
        var cell = core.Cells[index]!;
        // A bed in bloom ignores hits while it waits for the rest of its zone.
        if (cell.grade == InBloom) return ATTACK_RESULT.NONE;

        cell.grade--;
        core.Results!.AddDelay(index, delay + GameFieldDurations.FlowerbedUpdateDelay(cell.grade), DelayType.REGULAR);
        core.Effects?.Obstacles.UpdateFlowerbed(index, cell.GetData(true), delay);
        if (cell.grade == InBloom) CheckFlowerBedZone(core, index, delay + GameFieldDurations.FlowerbedUpdateDelay(InBloom));
        // The grade is 0 here only if the zone check has just cleared this bed; otherwise a hit
        // from 3 to 2, say, is mere damage.
        return cell.grade == 0 ? ATTACK_RESULT.DESTRUCTION : ATTACK_RESULT.DAMAGE;
    }

    static void CheckFlowerBedZone(GameFieldLogicCore core, int index, float delay)
    {
        var zone = core.Cells[index]!.zone;
        // A bed whose zone has no list is treated as a zone of its own.
        if (!core.FlowerBedsByZone.TryGetValue(zone, out var beds)) beds = [index];
        if (beds.Exists(bed => core.Cells[bed]!.grade > InBloom)) return;

        foreach (var bed in beds)
        {
            var cell = core.Cells[bed]!;
            cell.type = GameFieldCellData.TYPE.REGULAR;
            cell.grade = 0;
            core.Results!.destroyResult[bed] = (ATTACK_RESULT.DESTRUCTION, 0);
            core.Results.AddDelay(bed, delay, DelayType.REGULAR);
            core.Effects?.Obstacles.RemoveFlowerbed(bed, cell.GetData(true), delay);
        }
        core.Vibrate(Vibration.Short, delay);
        core.FlowerBedsByZone.Remove(zone);
        core.GoalsController.CollectFlowerBed(core, beds.Count, delay);
    }
}
