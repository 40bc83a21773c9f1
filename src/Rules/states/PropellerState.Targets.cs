using match3.model;

namespace match3.rules.states;

partial class PropellerState
{
    // The cells worth a hit, and the board on which they were found.
    readonly CellSet _valuable = new();
    readonly CellSet _valuableCarpet = new();
    int _valuableBoard = -1;
    int _valuableCarpetBoard = -1;

    bool IsValuable(Prop prop, int index)
    {
        var carpet = prop.DistributeCarpet && controller.HasCarpetMechanic;
        var cells = carpet ? _valuableCarpet : _valuable;
        ref var board = ref carpet ? ref _valuableCarpetBoard : ref _valuableBoard;
        if (board != controller.Changes) controller.DamageSearcher.GetAllValuableIndexes(carpet, cells);
        board = controller.Changes;
        return cells.Contains(index);
    }

    /// <summary>Follows a piece that has fallen further, and drops a target that is no longer worth a hit.</summary>
    void CheckTarget(Prop prop)
    {
        // After a certain time, a rocket no longer changes its target.
        if (FlightTime(prop) >= Config.FlyDurationMax || IsValuable(prop, prop.Target)) return;

        var lost = prop.Target;
        if (prop.ChipTarget != null && controller.Chips[prop.Target] != prop.ChipTarget)
        {
            prop.Target = Array.IndexOf(controller.Chips, prop.ChipTarget);
            if (prop.Target >= 0 && IsValuable(prop, prop.Target)) return;
        }
        prop.Target = -1;
        prop.ChipTarget = null;
        prop.TargetIsValuable = false;
        prop.Stage = PropStage.Search;
        controller.Log(1, $"Propeller {prop.Id} lost target at {lost}: startTime {prop.StartTime:F2}s {Describe(prop)}");
    }

    void FindTargets()
    {
        foreach (var prop in _propellers)
        {
            if (prop.Stage != PropStage.Search) continue;
            var (target, valuable) = SearchTarget(prop);
            AssignTarget(prop, target, valuable);
            prop.SearchTime = Time;
        }
    }

    /// <summary>Looks for better targets for rockets that fly to a cell of no value.</summary>
    void ImproveTargets()
    {
        var anyCarpet = controller.HasCarpetMechanic && _propellers.Exists(prop => prop.DistributeCarpet);
        var onlyCarpet = false;
        foreach (var prop in _propellers)
        {
            if (prop.Stage != PropStage.Fly || prop.TargetIsValuable || prop.SearchTime == Time
                || FlightTime(prop) >= Config.FlyDurationMax || onlyCarpet && !prop.DistributeCarpet) continue;

            var (target, valuable) = SearchTarget(prop);
            if (valuable) AssignTarget(prop, target, valuable);
            // If one rocket finds nothing, neither will the next, except that carpet rockets have more targets.
            else if (!anyCarpet || prop.DistributeCarpet) return;
            else onlyCarpet = true;
        }
    }

    (int target, bool valuable) SearchTarget(Prop prop) =>
        controller.DamageSearcher.SearchRocketTarget(prop.SpecLogic, prop.Orientation, prop.DistributeCarpet);

    void AssignTarget(Prop prop, int target, bool valuable)
    {
        prop.Target = target;
        prop.TargetIsValuable = valuable;
        prop.ChipTarget = null;
        if (target >= 0)
        {
            prop.Stage = PropStage.Fly;
            if (valuable && IsGoalPiece(target)) prop.ChipTarget = controller.Chips[target];
        }
        else if (FlightTime(prop) > Config.FlyDurationMax) CancelProp(prop);
        else prop.Stage = PropStage.Search;
    }

    /// <summary>Whether the rocket aims at the piece itself, not at the ground under it.</summary>
    bool IsGoalPiece(int index)
    {
        if (controller.Chips[index] is not { CanDamageChip: true } chip || controller.IsCovered(index)) return false;

        var goals = controller.GoalsController;
        return GameFieldGoalsController.GetChipGoalType(chip.type) is { } goal && goals.GoalLeft(goal, chip.color) > 0
            && (controller.Cells[index]!.glassCounter == 0 || goals.GoalLeft(GoalData.GOAL_TYPE.TILE, 0) == 0);
    }
}
