/*
 * Moves a floater piece between cells or collects it, setting the delays that hold back the cells
 * involved until the animation has played.
 */
using match3.model;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Floaters drift from water to water. They are collected when no water is left next to them.</summary>
public static class Floaters
{
    const float HideDelay = 0.1f;
    const float FallDelay = 0.38333333f;

    public static void MoveFloater(GameFieldLogicCore core, int from, int to)
    {
        // Overwrites whatever piece the target cell holds. The two cells must differ, because the
        // source is emptied right afterwards.
        core.Chips[to] = core.Chips[from];
        core.Chips[from] = null;
        core.Results!.AddDelay(from, HideDelay, DelayType.REGULAR);
        core.Results.SetDelay(to, GameFieldDurations.FloaterMoveDelay + HideDelay, DelayType.REGULAR);
        core.Effects?.Machines.MoveFloater(from, to, core.Cells[to]!.grade);
    }

    public static void CollectFloater(GameFieldLogicCore core, int index)
    {
        core.DestroyChip(index, 0, true, false, false);
        core.Effects?.Machines.CollectFloater(index);
        core.Results!.AddDelay(index, FallDelay, DelayType.REGULAR);
    }
}
