/*
 * Fires one volley of seeds from a popcorn machine, then frees the four cells it covers and
 * reports it to the goals. Each hit is scheduled for the moment its seed lands, so the machine can
 * be removed without waiting for the seeds.
 */
using match3.model;

namespace match3.rules.destroyers;

/// <summary>A popcorn machine that has all its bags fires its seeds and disappears.</summary>
public static class PopcornMachineDestroyer
{
    public static void Destroy(GameFieldLogicCore core, int index)
    {
        var machine = core.Cells[index]!;
        var baseIndex = machine.baseIndex;
        foreach (var target in core.DamageSearcher.SearchPopcornSeedTargets((int)machine.popcornMachineBombsCount))
        {
            // A negative entry stands for a seed without a target.
            if (target < 0) continue;
            var flight = core.DistanceBetweenIndexes(index, target) / GameFieldConfig.POPCORN_MACHINE_LAUNCH_SEEDS_FLY_SPEED
                + GameFieldConfig.POPCORN_MACHINE_SEED_FLY_BASE_TIME;
            core.Effects?.Machines.ShowPopcornSeedFlyEffect(baseIndex, target, flight);
            BaseDestroyer.Destroy(core, target, flight, ATTACK_TYPE.SINGLE);
        }

        core.Effects?.Machines.RemovePopcornMachineView(baseIndex);
        foreach (var cell in core.Get2By2Indexes(baseIndex))
        {
            core.FreeCell(cell, GameFieldConfig.POPCORN_MACHINE_REMOVE_VISUAL_DELAY, GameFieldDelays.DelayType.HARD);
            // The counters are cleared only after the volley, because its size is read from
            // popcornMachineBombsCount.
            var data = core.Cells[cell]!;
            data.popcornMachineActivationOrderIndex = data.popcornMachineStartBagsCount = 0;
            data.popcornMachineBagsCount = data.popcornMachineBombsCount = 0;
        }
        // Called outside the loop, so a machine counts once and not once per cell.
        core.GoalsController.CollectPopcorn(core, GameFieldConfig.POPCORN_MACHINE_REMOVE_VISUAL_DELAY);
    }
}
