using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>Activates a special piece and removes it from the board.</summary>
public static class SpecialDestroyer
{
    /// <summary>
    /// The reason is the status the piece was left in: ATTACKED by a blast, TRIGGERED by the player or another
    /// effect, DESTROYING for the second phase. A cell without a special in that status takes a plain hit.
    /// </summary>
    public static void Destroy(GameFieldLogicCore core, int index, ACTIVABLE_STATUS reason)
    {
        if (core.Pinatas.PinataDestroyDelayed(index))
        {
            // It was activated too early: the special stays, ready for use.
            core.Chips[index]?.activableStatus = ACTIVABLE_STATUS.IDLE;
            return;
        }
        if (core.Chips[index] is not { Activable: true } chip || !Fits(chip, reason))
        {
            BaseDestroyer.Destroy(core, index, 0, ATTACK_TYPE.INSTANT);
            return;
        }

        var entryStatus = chip.activableStatus;
        Remove(core, index, chip, reason);
        Run(core, index, chip, entryStatus);

        // A queued MULTI counts when it really starts; second phases do not count.
        if (entryStatus != ACTIVABLE_STATUS.DESTROYING && core.Chips[index] is not { Delayed: true })
            core.LogicController?.AdditionalGoalSpecChipActivation(chip.type, chip.specialLogic);
    }

    static bool Fits(GameFieldChipData chip, ACTIVABLE_STATUS reason) => reason switch
    {
        ACTIVABLE_STATUS.ATTACKED => chip.Attacked,
        ACTIVABLE_STATUS.DESTROYING => chip.Destroying,
        ACTIVABLE_STATUS.TRIGGERED => chip.Triggered || chip.Delayed,
        _ => true,
    };

    /// <summary>Removes the piece from the board, or marks it if its effect has a second phase.</summary>
    static void Remove(GameFieldLogicCore core, int index, GameFieldChipData chip, ACTIVABLE_STATUS reason)
    {
        if (chip.Destroying)
        {
            core.DestroyChip(index, 0, true, false, false);
            return;
        }

        var isHeldBack = chip is { type: TYPE.MULTI, specialLogic: SPEC_LOGIC.NONE }
            || chip.specialLogic is SPEC_LOGIC.MULTI_LINE or SPEC_LOGIC.MULTI_BOMB or SPEC_LOGIC.MULTI_TYR or SPEC_LOGIC.MULTI_FLY;
        if (isHeldBack || chip.specialLogic is SPEC_LOGIC.BOMB_BOMB or SPEC_LOGIC.MULTI_MULTI)
        {
            if (!isHeldBack || chip.Delayed) chip.activableStatus = ACTIVABLE_STATUS.DESTROYING;
            if (reason == ACTIVABLE_STATUS.ATTACKED) core.AttackGlass(index, 0, 0);
        }
        else if (chip.Triggered) core.DestroyChip(index, 0, true, false, false);
        else core.Attack(index, 0, 0, false);
    }

    static void Run(GameFieldLogicCore core, int index, GameFieldChipData chip, ACTIVABLE_STATUS entryStatus)
    {
        switch (chip.specialLogic)
        {
            case SPEC_LOGIC.NONE when chip.type == TYPE.BOMB:
                BombDestroyer.Destroy(core, TYPE.BOMB, SPEC_LOGIC.NONE, index, 0, final: false);
                break;
            case SPEC_LOGIC.NONE when chip.type == TYPE.LINEAR:
                LinearDestroyer.Destroy(core, index, chip.orientation, 0, activated: true, isRandom: false);
                break;
            case SPEC_LOGIC.NONE when chip.type == TYPE.FLY:
            case SPEC_LOGIC.FLY_MINI or SPEC_LOGIC.FLY_FLY or SPEC_LOGIC.BOMB_FLY or SPEC_LOGIC.LINE_FLY:
                FlyDestroyer.Destroy(core, index, chip.specialLogic, chip.specialLogicOrientation);
                break;
            case SPEC_LOGIC.LINE_LINE or SPEC_LOGIC.LINE_BOMB:
                CrossDestroyer.Destroy(core, index, big: chip.specialLogic == SPEC_LOGIC.LINE_BOMB);
                break;
            case SPEC_LOGIC.BOMB_BOMB:
                BombDestroyer.Destroy(core, chip.type, SPEC_LOGIC.BOMB_BOMB, index, 0, final: entryStatus == ACTIVABLE_STATUS.DESTROYING);
                break;
            case SPEC_LOGIC.NONE or SPEC_LOGIC.MULTI_MULTI or SPEC_LOGIC.MULTI_TYR or SPEC_LOGIC.MULTI_LINE or SPEC_LOGIC.MULTI_BOMB or SPEC_LOGIC.MULTI_FLY:
                MultiDestroyer.Destroy(core, index, chip, entryStatus);
                break;
        }
    }
}
