using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;

namespace match3.rules.search;

/// <summary>Determines the effect of swaps that include special pieces.</summary>
public static class SwapSpecialChipSearcher
{
    /// <summary>Returns the combined effect of two specials; NONE if they do not combine.</summary>
    public static SPEC_LOGIC GetSpecialLogic(TYPE first, TYPE second) => (first, second) switch
    {
        (TYPE.BOMB, TYPE.BOMB) => SPEC_LOGIC.BOMB_BOMB,
        (TYPE.LINEAR, TYPE.LINEAR) => SPEC_LOGIC.LINE_LINE,
        (TYPE.MULTI, TYPE.MULTI) => SPEC_LOGIC.MULTI_MULTI,
        (TYPE.FLY, TYPE.FLY) => SPEC_LOGIC.FLY_FLY,
        (TYPE.BOMB, TYPE.LINEAR) or (TYPE.LINEAR, TYPE.BOMB) => SPEC_LOGIC.LINE_BOMB,
        (TYPE.BOMB, TYPE.MULTI) or (TYPE.MULTI, TYPE.BOMB) => SPEC_LOGIC.MULTI_BOMB,
        (TYPE.BOMB, TYPE.FLY) or (TYPE.FLY, TYPE.BOMB) => SPEC_LOGIC.BOMB_FLY,
        (TYPE.LINEAR, TYPE.MULTI) or (TYPE.MULTI, TYPE.LINEAR) => SPEC_LOGIC.MULTI_LINE,
        (TYPE.LINEAR, TYPE.FLY) or (TYPE.FLY, TYPE.LINEAR) => SPEC_LOGIC.LINE_FLY,
        (TYPE.MULTI, TYPE.FLY) or (TYPE.FLY, TYPE.MULTI) => SPEC_LOGIC.MULTI_FLY,
        _ => SPEC_LOGIC.NONE,
    };

    /// <summary>Performs the current fork's swap: a merge of two specials, or a swap that may activate one of them.</summary>
    public static void Swap2Chips(GameFieldLogicCore core)
    {
        var fork = core.Results!;
        var (from, to) = (fork.startIndex, fork.endIndex);
        var moved = core.Chips[from];
        var met = core.Chips[to];

        if (core.HasCarpetMechanic && (ActsOnCarpet(core, from) || ActsOnCarpet(core, to)))
            Carpets.DistributeCarpet(core, [(from, GameFieldConfig.SWAP_TIME), (to, GameFieldConfig.SWAP_TIME)], from, ATTACK_TYPE.SINGLE);

        if (moved is { CanActivate: true } && met is { CanActivate: true })
        {
            Merge(core, from, to, moved, met);
            return;
        }

        if (moved is { CanActivate: true }) TriggerBySwap(core, moved, from, to, met);
        else if (met is { CanActivate: true }) TriggerBySwap(core, met, to, from, moved);
        core.SwapChips();
    }

    static bool ActsOnCarpet(GameFieldLogicCore core, int index) =>
        core.Chips[index] is { CanActivate: true } && core.Cells[index]!.hasCarpet;

    static void Merge(GameFieldLogicCore core, int from, int to, GameFieldChipData moved, GameFieldChipData met)
    {
        var fork = core.Results!;
        var logic = GetSpecialLogic(moved.type, met.type);
        core.MergeSpecChips(from, to);
        core.DestroyChip(from, 0, true, false, false);

        met.specSwappedFrom = from;
        met.activableStatus = ACTIVABLE_STATUS.TRIGGERED_MANUALLY;
        met.specialLogic = logic;
        met.specialLogicOrientation = met.orientation != 0 ? met.orientation : moved.orientation;

        fork.specMerge = true;
        fork.triggeredSpecChips.Add((to, 0));
        var delay = MergeDelay(logic);
        fork.SetDelay(from, delay, GameFieldDelays.DelayType.SWAP);
        fork.SetDelay(to, delay, GameFieldDelays.DelayType.SWAP);
    }

    /// <summary>A special is activated in the cell it is swapped to; a MULTI only if it meets a colour to clear.</summary>
    static void TriggerBySwap(GameFieldLogicCore core, GameFieldChipData special, int from, int to, GameFieldChipData? partner)
    {
        if (special.type == TYPE.MULTI)
        {
            if (partner is not { type: TYPE.COLOR }) return;
            special.specialColor = partner.color;
        }
        special.activableStatus = ACTIVABLE_STATUS.TRIGGERED_MANUALLY;
        special.specSwappedFrom = from;
        core.Results!.triggeredSpecChips.Add((to, 0));
    }

    /// <summary>How long the merged pieces play their start before the combined effect begins.</summary>
    static float MergeDelay(SPEC_LOGIC logic) => logic switch
    {
        SPEC_LOGIC.LINE_BOMB or SPEC_LOGIC.FLY_FLY or SPEC_LOGIC.BOMB_FLY or SPEC_LOGIC.LINE_FLY => 0,
        SPEC_LOGIC.MULTI_LINE or SPEC_LOGIC.MULTI_FLY => 0.18f,
        SPEC_LOGIC.MULTI_BOMB => 0.17f,
        _ => 0.15f,
    };
}
