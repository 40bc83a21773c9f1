/*
 * Scans the whole board on each run and destroys the unprotected PENDANT and FISH pieces that
 * stand on a visible exit cell with neither a mat nor a bottom fence.
 */
using match3.model;

namespace match3.rules.states;

/// <summary>Collects the pieces that have reached an exit.</summary>
public sealed class ExitState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    public override string Name => "EXIT";

    protected override void RunState()
    {
        for (int i = 0; i < controller.FieldArea; i++)
        {
            if (!StandsAtExit(i)) continue;
            // Set before the delay check, so that a piece that is still busy keeps the state
            // active.
            Active = true;
            if (!controller.IsDelayed(i, true)) controller.DestroyChip(i, 0, true, false, false);
        }
    }

    bool StandsAtExit(int index) =>
        controller.Cells[index] is { exit: true, inHiddenField: false }
        && controller.Chips[index] is { HasProtects: false, type: GameFieldChipData.TYPE.PENDANT or GameFieldChipData.TYPE.FISH }
        && controller.IsIndexInViewport(index)
        && controller.GetMat(index) < 0
        && !controller.Fences.IsCellHasBottomFence(index);
}
