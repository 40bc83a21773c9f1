using System.Numerics;
using match3.model;
using match3.rules.search;

namespace match3.rules.states;

/// <summary>Flies the rockets: launches them, finds and follows their targets and books their landings.</summary>
public sealed partial class PropellerState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    readonly List<Prop> _propellers = [];
    int _lastId;
    float _startDirection;

    // The cells worth a hit, looked up at most once a run.
    readonly CellSet _valuable = new();
    readonly CellSet _valuableCarpet = new();
    bool _knowsValuable;
    bool _knowsValuableCarpet;

    public override string Name => "PROPELLER";

    Match3Levels.PropellerSettings Config => controller.Match3Config.Propeller;

    float Interval => controller.Settings.PropellerStateInterval;

    public void AddProp(ActivatedRocketData rocket)
    {
        var prop = new Prop
        {
            Id = ++_lastId,
            StartIndex = rocket.index,
            StartTime = controller.Time + rocket.delay,
            SpecLogic = rocket.specLogic,
            Orientation = rocket.orientation,
            DistributeCarpet = rocket.distributeCarpet,
        };
        _propellers.Add(prop);
        controller.Log(2, $"AddProp {rocket}");
        InitProp(prop);
        LaunchProp(prop);
        Active = true;
    }

    /// <summary>How many rockets fly to each cell.</summary>
    public void CountTargets(Dictionary<int, int> targets)
    {
        foreach (var prop in _propellers)
            if (prop.Stage == PropStage.Fly)
                targets[prop.Target] = targets.GetValueOrDefault(prop.Target) + 1;
    }

    protected override void ResetState()
    {
        SoftResetState();
        _lastId = 0;
    }

    protected override void SoftResetState()
    {
        _propellers.Clear();
        _startDirection = 0;
    }

    protected override void RunState()
    {
        if (_propellers.Count == 0) return;

        Active = true;
        _knowsValuable = _knowsValuableCarpet = false;
        foreach (var prop in _propellers) Move(prop);
        FindTargets();
        ImproveTargets();
        foreach (var prop in _propellers)
            if (prop.Stage == PropStage.Fly)
                ContinueFly(prop);
        foreach (var prop in _propellers)
            if (prop.Stage is PropStage.Launch or PropStage.Search or PropStage.Fly)
                UpdatePropView(prop);
        _propellers.RemoveAll(prop => prop.Stage == PropStage.Remove);
    }

    float FlightTime(Prop prop) => (float)(Time - prop.StartTime);

    void Move(Prop prop)
    {
        if (prop.Stage != PropStage.Init) prop.Position += prop.Speed * Math.Clamp(FlightTime(prop), 0, Interval);
        if (prop.Stage == PropStage.Init) LaunchProp(prop);
        else if (prop.Stage == PropStage.Launch) ContinueLaunch(prop);
        else if (prop.Stage == PropStage.Fly && prop.TargetIsValuable) CheckTarget(prop);
    }

    bool IsValuable(Prop prop, int index)
    {
        var carpet = prop.DistributeCarpet && controller.HasCarpetMechanic;
        var cells = carpet ? _valuableCarpet : _valuable;
        ref var known = ref carpet ? ref _knowsValuableCarpet : ref _knowsValuable;
        if (!known) controller.DamageSearcher.GetAllValuableIndexes(carpet, cells);
        known = true;
        return cells.Contains(index);
    }

    /// <summary>Follows a piece that has fallen on, and gives up a target that is no longer worth a hit.</summary>
    void CheckTarget(Prop prop)
    {
        // A rocket that has flown too long keeps its course.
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

    /// <summary>Looks for something better for the rockets that fly to a cell of no value.</summary>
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
            // What one rocket does not find the next will not find either, but a carpet rocket sees more.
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

    /// <summary>Whether the rocket is after the piece itself, not after what lies under it.</summary>
    bool IsGoalPiece(int index)
    {
        if (controller.Chips[index] is not { CanDamageChip: true } chip || controller.IsCovered(index)) return false;

        var goals = controller.GoalsController;
        return GameFieldGoalsController.GetChipGoalType(chip.type) is { } goal && goals.GoalLeft(goal, chip.color) > 0
            && (controller.Cells[index]!.glassCounter == 0 || goals.GoalLeft(GoalData.GOAL_TYPE.TILE, 0) == 0);
    }

    void Land(Prop prop, float delay)
    {
        UpdatePropView(prop);
        prop.Stage = PropStage.Remove;
        results!.rocketImpacts.Add(new ActivatedRocketData
        {
            index = prop.Target,
            orientation = prop.Orientation,
            delay = delay,
            specLogic = prop.SpecLogic,
            distributeCarpet = prop.DistributeCarpet,
        });
        var duration = FlightTime(prop) + delay;
        controller.Effects.LandPropeller(prop.Id, prop.SpecLogic, duration, prop.Target, false);
        controller.Log(1, $"LandPropeller {prop.Id} in {delay:F2}s, startTime {prop.StartTime:F2}s destroyDuration {duration:F2}s {Describe(prop)}");
    }

    void CancelProp(Prop prop)
    {
        prop.Stage = PropStage.Remove;
        controller.Effects.LandPropeller(prop.Id, prop.SpecLogic, FlightTime(prop), prop.Target, true);
        controller.Log(0, $"CancelPropeller {prop.Id} startTime {prop.StartTime:F2}s destroyDuration {FlightTime(prop):F2}s {Describe(prop)}");
    }

    void UpdatePropView(Prop prop)
    {
        var duration = FlightTime(prop);
        if (duration < Interval) return;

        if (prop.Stage != PropStage.Fly) prop.TargetPos = prop.Position;
        controller.Effects.MovePropeller(prop.Id, duration, prop.Position.X, prop.Position.Y,
            prop.TargetPos.X, prop.TargetPos.Y, prop.Speed.X, prop.Speed.Y, prop.Z, prop.SpeedZ);
        controller.Log(3, $"MovePropeller {prop.Id} stage {prop.Stage} flyDuration {duration:F2}s {Describe(prop)} Z {prop.Z:F2}"
                + $" target {prop.Target}:{prop.TargetPos} valuable {prop.TargetIsValuable} chip {prop.ChipTarget?.type}");
    }

    static string Describe(Prop prop) =>
        $"at ({prop.Position.X:F1} {prop.Position.Y:F1}) speed {prop.Speed.Length():F1}({prop.Speed.X:F1} {prop.Speed.Y:F1})";
}
