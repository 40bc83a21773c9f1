/*
 * Reads the player's input from results and turns it into delays, triggered specials or a swap.
 * Equal start and end indexes mean a tap or a booster, which TryAttack handles; different ones go
 * to TrySwap.
 */
using match3.model;
using match3.rules.destroyers;
using match3.rules.search;

namespace match3.rules.states;

/// <summary>Applies the player's tap, booster or swap to the board.</summary>
public sealed class InputState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    public override string Name => "INPUT";

    protected override void RunState()
    {
        var fork = results!;
        var accepted = fork.startIndex == fork.endIndex ? TryAttack(fork.startIndex) : TrySwap(fork.startIndex, fork.endIndex);
        if (accepted) return;

        // Refused input is erased, so that code reading the same results finds neither cells nor a
        // booster.
        fork.startIndex = fork.endIndex = -1;
        fork.activatedBooster = BoosterType.NONE;
    }

    bool TryAttack(int index)
    {
        var fork = results!;
        var booster = fork.activatedBooster;
        if (booster != BoosterType.NONE)
        {
            var usable = controller.CanUseBoosterAt(index, booster);
            if (usable) fork.SetDelay(index, GameFieldDurations.BoosterDelay(booster), GameFieldDelays.DelayType.REGULAR);
            // Reports refused boosters too, with usable as false; only an accepted one makes its
            // cell busy.
            controller.Effects?.Turns.UseBoosterCallback(index, booster, usable);
            return usable;
        }

        if (!controller.CanActivateOnTap(index)) return false;
        // CanActivateOnTap must have accepted the cell, since the piece is used without a null
        // check.
        controller.Chips[index]!.activableStatus = GameFieldChipData.ACTIVABLE_STATUS.TRIGGERED_MANUALLY;
        fork.triggeredSpecChips.Add((index, 0));
        return true;
    }

    bool TrySwap(int from, int to)
    {
        if (!controller.CanSwap(from, to) || !MultiDestroyer.CanMerge(controller, from, to)) return false;

        SwapSpecialChipSearcher.Swap2Chips(controller);
        return true;
    }
}
