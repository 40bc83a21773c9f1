using match3.model;

namespace match3.rules.mechanics;

/// <summary>Destroyed bags of popcorn fly into the marked machine, which explodes when it is full.</summary>
public static class PopcornMachines
{
    /// <summary>Returns false if no machine needs the bag.</summary>
    public static bool PopcornBagCollect(GameFieldLogicCore core, int bagIndex, float delay)
    {
        var target = core.TargetPopcornMachineIndex;
        if (target < 0 || core.Cells[target] is not { popcornMachineBagsCount: > 0 } machine) return false;

        machine.popcornMachineBagsCount--;
        var left = machine.popcornMachineBagsCount;
        core.Effects?.Machines.UpdatePopcornMachineView(bagIndex, target, left, ViewGrade(machine), delay);
        if (left > 0) return true;

        core.Results!.popcornMachines.Add((target,
            delay + GameFieldConfig.POPCORN_BAG_FLY_DURATION + GameFieldConfig.POPCORN_MACHINE_DESTROY_DURATION));
        ChooseTarget(core);
        return true;
    }

    /// <summary>Marks the machine that receives the next bags.</summary>
    public static void ChooseTarget(GameFieldLogicCore core)
    {
        var (cells, target) = (core.Cells, -1);
        for (int i = 0; i < cells.Length; i++)
            if (cells[i] is { type: GameFieldCellData.TYPE.POPCORN_MACHINE, popcornMachineBagsCount: > 0 } cell && cell.baseIndex == i
                && (target < 0 || cell.popcornMachineActivationOrderIndex < cells[target]!.popcornMachineActivationOrderIndex))
                target = i;

        core.TargetPopcornMachineIndex = target;
        if (target >= 0) core.Effects?.Machines.SetPopcornMachineTargetStatus(target, true);
    }

    /// <summary>Returns 1 after the first bag, 3 when it is full, otherwise 2.</summary>
    static int ViewGrade(GameFieldCellData machine) =>
        machine.popcornMachineBagsCount == 0 ? 3
        : machine.popcornMachineBagsCount + 1 == machine.popcornMachineStartBagsCount ? 1
        : 2;
}
