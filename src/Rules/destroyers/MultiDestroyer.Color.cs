/*
 * Handles a multi piece that removes all targets of a colour, or of two colours when golden.
 * StartColorAnimation picks the targets, marks them TRIGGERED and stores them as the keys of a
 * single area in multi.destroyAreas, then queues the piece in destroyingSpecChips.
 * DestroyColorFinal hits the piece's own cell first and then the stored targets, all with delay 0.
 */
using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

partial class MultiDestroyer
{
    static void StartColorAnimation(GameFieldLogicCore core, int index, GameFieldChipData multi)
    {
        if (TryDelayActivation(core, index)) return;

        var color = multi.specialColor;
        // Without a chosen colour the dominant one is taken, and the colour is read from its first
        // target. With no targets it stays 0 and the stored area is empty.
        var targets = color != 0 ? GetColorTargets(core, color) : GetDominantTargets(core, 0);
        var first = targets.Count;
        if (color == 0 && first > 0) color = core.Chips[targets[0]]!.color;
        core.MultiColorActivationBegin(index, color, core.Time);
        if (IsGolden(core) && first > 0)
        {
            targets.AddRange(GetDominantTargets(core, color));
            core.MultiColorActivationBegin(index, core.Chips[targets[^1]]!.color, core.Time);
        }

        var (interval, duration) = CalculateTimings(targets.Count);
        var destroyDelay = duration + MinActivableLifetime;
        // First-colour targets come before index first, the second colour's after it. The switch
        // between them adds Color2Delay to the whole show and to the reach time of each later
        // target.
        if (targets.Count > first)
        {
            core.Effects?.Multis.ShowGoldenMultiSwitchVFX(index, interval * first);
            destroyDelay += Color2Delay;
        }
        core.IgnoreInputFor(destroyDelay, false);
        core.Effects?.Multis.ShowMultiColorDestroyVFX(index, destroyDelay, color);

        var area = new Dictionary<int, (int, float, float)>();
        for (int i = 0; i < targets.Count; i++)
        {
            var cell = targets[i];
            var target = core.Chips[cell]!;
            var reachTime = FirstTargetDelay + interval * i + (i < first ? 0 : Color2Delay);
            core.Effects?.Multis.ShowMultiColorTargetActivateVFX(cell, index, target.color, reachTime, destroyDelay);
            target.activableStatus = ACTIVABLE_STATUS.TRIGGERED;
            core.FallStop(cell, false);
            // The final step reads only the keys of this area; both colours share it, since they
            // are destroyed together.
            area[cell] = (0, destroyDelay, 0);
        }
        multi.destroyAreas.Add(area);
        multi.activableStatus = ACTIVABLE_STATUS.DESTROYING;
        core.Results!.destroyingSpecChips.Add((index, destroyDelay));
    }

    static void DestroyColorFinal(GameFieldLogicCore core, int index, GameFieldChipData multi)
    {
        BaseDestroyer.Destroy(core, index, 0, ATTACK_TYPE.SINGLE);
        core.Results!.AddDelay(index, GameFieldConfig.DESTROY_DELAY, GameFieldDelays.DelayType.REGULAR);
        // Ends the activation before the early return, so it is also closed when no area was
        // stored.
        core.MultiColorActivationEnd(index);
        if (multi.destroyAreas.Count == 0) return;

        var targets = new List<int>(multi.destroyAreas[0].Keys);
        if (core.HasCarpetMechanic) Carpets.DistributeCarpet(core, targets.ConvertAll(cell => (cell, 0f)), index, ATTACK_TYPE.MULTI);
        if (core.HasUmbrellaMechanic) Umbrellas.CheckAndAttackNeighbourUmbrella(core, targets);
        foreach (var cell in targets)
        {
            // Takes back the TRIGGERED mark before the hit. A target whose piece is gone still has
            // its cell hit.
            if (core.Chips[cell] is { } target) target.activableStatus = ACTIVABLE_STATUS.IDLE;
            // With MULTI, a coloured piece passes its colour on to the neighbours as a match does.
            BaseDestroyer.Destroy(core, cell, 0, ATTACK_TYPE.MULTI);
        }
    }
}
