/*
 * Clears the whole visible board for a pair of multi pieces or for a Tyr. StartMultiAnimation
 * moves the piece through activableStatus, first to DELAYED and on a later call to DESTROYING,
 * when it queues the piece in destroyingSpecChips for the length of the show. DestroyMultiFinal
 * does the blast: it sorts the cells into ordinary ones, specials and flowerpots, because each
 * group is hit in its own way. A golden pair that was swapped ends by placing a new piece for a
 * second blast.
 */
using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

partial class MultiDestroyer
{
    /// <summary>Additional seconds without input, for the second blast of a golden pair.</summary>
    const float GoldenInputPause = 1.5f;

    const float TyrGoalDelay = 0.4f;

    /// <summary>A flowerpot shows its hit before it is destroyed.</summary>
    const float FlowerpotHitDelay = 1;

    public static void StartMultiAnimation(GameFieldLogicCore core, int index, float delay, SPEC_LOGIC specLogic)
    {
        var multi = core.Chips[index]!;
        var tyr = specLogic == SPEC_LOGIC.MULTI_TYR;
        // The first call only marks the piece and asks for a delayed activation. The show starts
        // on a call that finds the piece already DELAYED or DESTROYING.
        if (!multi.Delayed && !multi.Destroying)
        {
            multi.activableStatus = ACTIVABLE_STATUS.DELAYED;
            core.DelayActivation(index, 0);
            if (tyr) core.Effects?.Machines.ActivateTyr(index);
            return;
        }

        var golden = IsGolden(core);
        if (tyr)
        {
            core.Effects?.Machines.RemoveTyr(index, delay);
            core.GoalsController.CollectTyr(core, TyrGoalDelay);
        }
        else core.Effects?.Multis.ShowMultiMultiDestroyVFX(index, delay);

        var length = GameFieldDurations.MultiMultiDuration(tyr, golden) + delay;
        multi.activableStatus = ACTIVABLE_STATUS.DESTROYING;
        core.Results!.destroyingSpecChips.Add((index, length));
        // Input stays blocked for the show, and 1.5 seconds longer for a golden pair; a Tyr never
        // gets this extra.
        core.IgnoreInputFor(length + (golden && !tyr ? GoldenInputPause : 0), false);
    }

    static void DestroyMultiFinal(GameFieldLogicCore core, int index, GameFieldChipData multi)
    {
        var tyr = multi.specialLogic == SPEC_LOGIC.MULTI_TYR;
        var golden = IsGolden(core) && !tyr;
        // The piece of the second blast was never swapped.
        var hasSecondBlast = golden && multi.specSwappedFrom >= 0;
        // The wave starts at the centre and hits distant cells later. At distance 5 a plain pair
        // hits at 0.08 + 5 * 0.037 = 0.265, a golden one at 0.195 and a Tyr at 0.23.
        var start = golden ? 0.01f : 0.08f;
        var step = tyr ? 0.03f : 0.037f;
        // Specials that the first blast hits wait for the second.
        var specialDelay = hasSecondBlast ? GameFieldConfig.GOLDEN_DOUBLE_MULTI_BETWEEN_EXPLOSIONS_DELAY : 0;

        var fences = new List<(int, float)>();
        var cells = new List<(int, float)>();
        var specials = new List<(int index, float delay)>();
        var flowerpots = new List<(int index, float delay)>();
        var tyrBlock = tyr ? core.Get2By2Indexes(index) : [];
        for (int i = 0; i < core.FieldArea; i++)
        {
            // The four cells of the Tyr itself are left out of the blast.
            if (!core.IsIndexInViewport(i) || tyrBlock.Contains(i)) continue;
            var time = start + step * core.DistanceBetweenIndexes(index, i);
            // Fences need their own list: it also holds cells that are empty or go to the specials
            // or flowerpots, which the list of ordinary cells lacks.
            fences.Add((i, time));
            if (core.IsCellNullOrInvisibleBlocker(i)) continue;

            var cell = core.Cells[i]!;
            var covered = core.IsCovered(i);
            // An uncovered special on its last grade is triggered instead of hit. If there is
            // glass in its cell, the cell is also listed as an ordinary one, without the extra
            // wait, so that the glass is attacked too.
            if (!covered && core.Chips[i] is { CanAttackActivable: true, TotalGrade: 1 })
            {
                specials.Add((i, specialDelay + time));
                if (cell.glassCounter > 0) cells.Add((i, time));
            }
            else if (!covered && cell is { type: GameFieldCellData.TYPE.FLOWER_POT, grade: 1 }) flowerpots.Add((i, time));
            else cells.Add((i, time));
        }

        if (!tyr && core.HasCarpetMechanic) Carpets.DistributeCarpet(core, [.. cells, .. specials], index, ATTACK_TYPE.MULTI);
        TriggerSpecials(core, specials);
        HitFlowerpots(core, flowerpots, golden);
        BaseDestroyer.DestroyArea(core, index, ATTACK_TYPE.JUST_ATTACK, cells, null, fences);
        core.Vibrate(Vibration.Long, 0);
        // This has to come last: the centre belongs to the blasted area, so a piece placed earlier
        // would be exposed to the first blast.
        if (hasSecondBlast) PlaceSecondBlast(core, index);
    }

    static void TriggerSpecials(GameFieldLogicCore core, List<(int index, float delay)> specials)
    {
        BaseDestroyer.SortByDelay(specials);
        // Sorted by time, so the specials enter triggeredSpecChips in the order in which the wave
        // reaches them.
        foreach (var (index, delay) in specials)
        {
            core.Chips[index]!.activableStatus = ACTIVABLE_STATUS.TRIGGERED;
            core.Results!.triggeredSpecChips.Add((index, delay));
            core.Results.SetDelay(index, delay, GameFieldDelays.DelayType.REGULAR);
        }
    }

    static void HitFlowerpots(GameFieldLogicCore core, List<(int index, float delay)> flowerpots, bool golden)
    {
        BaseDestroyer.SortByDelay(flowerpots);
        foreach (var (index, delay) in flowerpots)
        {
            core.Effects?.Multis.ShowMultiMultiFlowerpotHitVFX(index, delay);
            // Set before Destroy, which defers the hit on a pot of grade 1, so the value is
            // already there when the hit is carried out. Without gold the hit comes after 1 second
            // at the earliest: 0.265 becomes 1.
            core.Cells[index]!.additionalData = golden ? 2u : 1;
            BaseDestroyer.Destroy(core, index, golden ? delay : Math.Max(delay, FlowerpotHitDelay), ATTACK_TYPE.SINGLE);
        }
    }

    static void PlaceSecondBlast(GameFieldLogicCore core, int index)
    {
        // The new piece starts as DESTROYING, so it skips the delayed activation and waits only
        // for the pause between the blasts.
        core.Chips[index] = new GameFieldChipData(TYPE.MULTI)
        {
            activableStatus = ACTIVABLE_STATUS.DESTROYING,
            specialLogic = SPEC_LOGIC.MULTI_MULTI,
        };
        core.Results!.destroyingSpecChips.Add((index, GameFieldConfig.GOLDEN_DOUBLE_MULTI_BETWEEN_EXPLOSIONS_DELAY));
    }
}
