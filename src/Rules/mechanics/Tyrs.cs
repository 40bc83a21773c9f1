/*
 * Takes hits on a 2x2 target whose cells hold two colours each, one in color and one in
 * additionalData. AttackTyr reads them into a flat array, empties the slot that matches the attack
 * and updates the view. While colours remain, Containers.Damage supplies the result; after the
 * last one, LeaveMulti calls Containers.Free and then puts a triggered MULTI on the base cell.
 */
using match3.model;
using match3.rules.destroyers;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>A target with eight coloured slots. Once all are hit, it leaves a MULTI that is activated automatically.</summary>
public static class Tyrs
{
    public static ATTACK_RESULT AttackTyr(GameFieldLogicCore core, int index, uint color, float delay)
    {
        var baseIndex = core.Cells[index]!.baseIndex;
        var cells = core.Get2By2Indexes(baseIndex);
        var slots = ReadSlots(core, cells);
        // FindDominantColor gives uint.MaxValue when no colour is left, because 0 would match an
        // emptied slot. An attack colour that the target does not hold gives -1, so nothing
        // changes.
        var slot = Array.IndexOf(slots, color != 0 ? color : FindDominantColor(slots));
        if (slot < 0) return ATTACK_RESULT.NONE;

        // Slot 5, for example, is the additionalData of cells[2], and slot 4 is its color.
        var cell = core.Cells[cells[slot / 2]]!;
        if (slot % 2 == 0) cell.color = 0;
        else cell.additionalData = 0;
        // The array is a copy of the cells, so it needs the change too; the view and the check for
        // remaining colours read it.
        slots[slot] = 0;
        core.Effects?.Machines.UpdateTyr(baseIndex, slots, delay);
        return Array.Exists(slots, left => left != 0) ? Containers.Damage(core, baseIndex, color) : LeaveMulti(core, index, baseIndex, delay);
    }

    /// <summary>Each cell has two slots.</summary>
    static uint[] ReadSlots(GameFieldLogicCore core, int[] cells)
    {
        var slots = new uint[cells.Length * 2];
        for (int i = 0; i < cells.Length; i++)
        {
            slots[2 * i] = core.Cells[cells[i]]!.color;
            slots[2 * i + 1] = core.Cells[cells[i]]!.additionalData;
        }
        return slots;
    }

    /// <summary>Returns the first of several equally frequent colours.</summary>
    static uint FindDominantColor(uint[] slots) =>
        slots.Where(color => color != 0).GroupBy(color => color).MaxBy(group => group.Count())?.Key ?? uint.MaxValue;

    static ATTACK_RESULT LeaveMulti(GameFieldLogicCore core, int index, int baseIndex, float delay)
    {
        var start = delay + GameFieldDurations.TyrHitDuration;
        Containers.Free(core, baseIndex, start, DelayType.HARD);
        core.Chips[baseIndex] = new GameFieldChipData(GameFieldChipData.TYPE.MULTI)
        {
            activableStatus = GameFieldChipData.ACTIVABLE_STATUS.TRIGGERED,
            specialLogic = GameFieldChipData.SPEC_LOGIC.MULTI_TYR,
        };
        core.Log(1, $"Hit/Destroy Tyr at {index}(base {baseIndex}) in {delay:F2}/{start:F2}s");
        MultiDestroyer.StartMultiAnimation(core, baseIndex, start, GameFieldChipData.SPEC_LOGIC.MULTI_TYR);
        return ATTACK_RESULT.DESTRUCTION;
    }
}
