/*
 * Runs after a state has worked on a fork and empties the lists of postponed work it left there.
 * Most entries become Destroy forks due at the current time plus their delay, while rockets go to
 * the Propeller state and floater attacks to the Floater state. An entry moved to a new fork gets
 * delay 0, because the fork's time already contains the wait. Each list is cleared once it is
 * handed over, so that the same work is not scheduled twice.
 */
using match3.model;
using match3.rules.states;
using static match3.model.GameFieldChipData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.turn;

/// <summary>Turns postponed work of a state into new forks, or hands it to the state that is responsible.</summary>
sealed class FollowUps(GameFieldLogicCore core, GameFieldStates states, ForkQueue forks)
{
    /// <summary>
    /// The state decides which lists are read. ForkQueue.Next picks the earliest fork and, among
    /// equal times, the one added first, so the order of these calls is the order of execution.
    /// </summary>
    public void Fork(GameFieldStatesResultData fork, BaseState state)
    {
        if (state == states.Fall) return;

        // Tasks that are due at the same time run in this order.
        if (state == states.Automatch) ForkAutomatched(fork);
        if (state == states.Destroy) ForkDestroying(fork);
        // Specials can be triggered by any of these three states, so the call stands apart from
        // the other Destroy work.
        if (state == states.Destroy || state == states.MagicTime || state == states.DelayedActivation) ForkTriggered(fork);
        if (state == states.Destroy)
        {
            ForkCells(fork.delayedAttacks, next => next.delayedAttacks);
            ForkPropellers(fork);
        }
        if (state == states.Propeller) ForkPropellerImpacts(fork);
        if (state == states.Destroy)
        {
            ForkFloaters(fork);
            ForkCells(fork.popcornMachines, next => next.popcornMachines);
        }
        if (state == states.Destroy || state == states.DelayedActivation) ForkCells(fork.umbrellas, next => next.umbrellas);
    }

    void ForkAutomatched(GameFieldStatesResultData fork)
    {
        if (fork.matchResult.Count == 0) return;

        // The whole match goes into a single fork, so its cells are destroyed together. At time 10
        // with a MaxDelay of 0.3 it is due at 10.3.
        var next = forks.Add(states.Destroy, core.Time + fork.MaxDelay());
        // Copied before the old collections are cleared below.
        next.matchResult.UnionWith(fork.matchResult);
        next.shapeResult.AddRange(fork.shapeResult);
        foreach (var index in next.matchResult) next.SetDelay(index, 0, DelayType.MATCH);
        fork.matchResult.Clear();
        fork.shapeResult.Clear();
    }

    /// <summary>Creates forks for the second phase of specials.</summary>
    void ForkDestroying(GameFieldStatesResultData fork)
    {
        foreach (var (index, delay) in fork.destroyingSpecChips)
        {
            // The special must still be in its second phase. An empty cell or another status is
            // logged and skipped, and the remaining entries still run.
            if (core.Chips[index] is not { Destroying: true } chip)
            {
                core.LogError($"wrong activable status: {core.Chips[index]?.activableStatus}, expected DESTROYING");
                continue;
            }
            core.Log(1, $"ForkDestroying at {index} in {delay:F2}s chip {chip}");
            var next = forks.Add(states.Destroy, core.Time + delay);
            HoldCells(next, index, chip);
            next.destroyingSpecChips.Add((index, 0));
        }
        fork.destroyingSpecChips.Clear();
    }

    /// <summary>Keeps the cells free that the special needs.</summary>
    void HoldCells(GameFieldStatesResultData fork, int index, GameFieldChipData chip)
    {
        // Specials without a case here hold no cells.
        switch (chip.specialLogic)
        {
            case SPEC_LOGIC.NONE when chip.type == TYPE.MULTI:
                // Each cell is held for its own attack delay, not for one common time.
                foreach (var area in chip.destroyAreas)
                    foreach (var (cell, attack) in area)
                        fork.SetDelay(cell, attack.attackDelay, DelayType.REGULAR);
                break;
            case SPEC_LOGIC.MULTI_MULTI or SPEC_LOGIC.MULTI_LINE or SPEC_LOGIC.MULTI_BOMB:
                fork.SetDelay(index, 0, DelayType.REGULAR);
                // A negative index means there is no second cell to hold.
                if (chip.specSwappedFrom >= 0) fork.SetDelay(chip.specSwappedFrom, 0, DelayType.REGULAR);
                break;
            case SPEC_LOGIC.MULTI_TYR:
                foreach (var cell in core.Get2By2Indexes(index)) fork.SetDelay(cell, 0, DelayType.HARD);
                break;
        }
    }

    void ForkTriggered(GameFieldStatesResultData fork)
    {
        const float tyrHold = 0.1f;
        foreach (var (index, delay) in fork.triggeredSpecChips)
        {
            // Both Triggered and Delayed are accepted, although the message names only one.
            if (core.Chips[index] is not { } chip || (!chip.Triggered && !chip.Delayed))
            {
                core.LogError($"wrong activable status: {core.Chips[index]?.activableStatus}, expected TRIGGERED");
                continue;
            }
            core.Log(1, $"ForkTriggered at {index} in {delay:F2}s chip: {chip}");
            var next = forks.Add(states.Destroy, core.Time + delay);
            // Holds the block briefly from this first phase on; HoldCells holds it again for the
            // second.
            if (chip.specialLogic == SPEC_LOGIC.MULTI_TYR)
                foreach (var cell in core.Get2By2Indexes(index))
                    next.SetDelay(cell, tyrHold, DelayType.REGULAR);
            next.triggeredSpecChips.Add((index, 0));
        }
        fork.triggeredSpecChips.Clear();
    }

    /// <summary>
    /// The selector must return the same list that is passed as work, but of the new fork. At time
    /// 12 an entry (5, 0.4) becomes a fork due at 12.4 holding (5, 0).
    /// </summary>
    void ForkCells(List<(int index, float delay)> work, Func<GameFieldStatesResultData, List<(int index, float delay)>> list)
    {
        foreach (var (index, delay) in work) list(forks.Add(states.Destroy, core.Time + delay)).Add((index, 0));
        work.Clear();
    }

    void ForkPropellers(GameFieldStatesResultData fork)
    {
        // The delay stays in the rocket, since AddProp adds it to the start time itself.
        foreach (var rocket in fork.activatedRockets) states.Propeller.AddProp(rocket);
        fork.activatedRockets.Clear();
    }

    void ForkPropellerImpacts(GameFieldStatesResultData fork)
    {
        // Uses a copy with delay 0. While the fork is queued, PropellerState.CountTargets still
        // counts the impact for its cell.
        foreach (var rocket in fork.rocketImpacts) forks.Add(states.Destroy, core.Time + rocket.delay).rocketImpacts.Add(rocket with { delay = 0 });
        fork.rocketImpacts.Clear();
    }

    void ForkFloaters(GameFieldStatesResultData fork)
    {
        // The Floater state receives an absolute time, not a delay.
        foreach (var (index, delay) in fork.floatersAttacked) states.Floater.AddFloaterAttack(index, core.Time + delay);
        fork.floatersAttacked.Clear();
    }
}
