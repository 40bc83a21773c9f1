/*
 * Queues hits on floaters and carries them out once their time has come. AddFloaterAttack stores a
 * hit and wakes the state; RunState then asks FindDeepestWater for a neighbouring cell and moves
 * the floater there, or collects it if the result is -1.
 */
using match3.model;
using match3.rules.mechanics;

namespace match3.rules.states;

/// <summary>Moves a floater that was hit to the next water, or collects it when there is none.</summary>
public sealed class FloaterState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    readonly List<(int index, double time)> _floatersAttacked = [];
    readonly List<int> _done = [];

    public override string Name => "FLOATER";

    public void AddFloaterAttack(int index, double time)
    {
        _floatersAttacked.Add((index, time));
        Active = true;
    }

    protected override void ResetState() => _floatersAttacked.Clear();

    protected override void RunState()
    {
        if (_floatersAttacked.Count == 0) return;

        Active = true;
        _done.Clear();
        foreach (var (index, time) in _floatersAttacked)
        {
            if (time > Time || _done.Contains(index)) continue;

            var target = FindDeepestWater(index);
            if (target >= 0) Floaters.MoveFloater(controller, index, target);
            else Floaters.CollectFloater(controller, index);
            _done.Add(index);
        }
        // Drops all hits on a handled cell, even those not yet due, so hits at 5.0 s and 5.3 s
        // move the floater once.
        _floatersAttacked.RemoveAll(attack => _done.Contains(attack.index));
    }

    int FindDeepestWater(int index)
    {
        var width = controller.FieldWidth;
        var x = index % width;
        var target = -1;
        if (x > 0) Consider(index - 1);
        if (index >= width) Consider(index - width);
        if (x < width - 1) Consider(index + 1);
        if (index + width < controller.FieldArea) Consider(index + width);
        return target;

        void Consider(int cell)
        {
            // Water of grade 0 does not count, and on equal grades the first cell wins, in the
            // order left, up, right, down.
            if (controller.Cells[cell] is { type: GameFieldCellData.TYPE.WATER } water && controller.Chips[cell] == null
                && water.grade > (target < 0 ? 0 : controller.Cells[target]!.grade))
                target = cell;
        }
    }
}
