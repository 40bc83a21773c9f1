/*
 * Moves each rocket from launch to impact in fixed steps. FollowUps hands over activated rockets
 * through AddProp, which starts them at once. Each RunState then moves them, picks or improves
 * targets, steers those in flight and updates the view. A landing only records an impact in the
 * results, which FollowUps turns into a Destroy fork, so no cell is hit here.
 */
using match3.model;

namespace match3.rules.states;

/// <summary>Controls the flying rockets: launches them, finds and follows their targets and schedules their hits.</summary>
public sealed partial class PropellerState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    readonly List<Prop> _propellers = [];
    /// <summary>
    /// Incremented before use, so ids start at 1 after a full reset. A soft reset keeps it, so ids
    /// do not repeat within an attempt.
    /// </summary>
    int _lastId;
    float _startDirection;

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

    /// <summary>Counts the rockets that fly to, or are about to hit, each cell.</summary>
    public void CountTargets(Dictionary<int, int> targets)
    {
        targets.Clear();
        // A landed rocket is in stage Remove and counts through its impact below instead. Two
        // rockets flying to a cell and one impact waiting there give 3.
        foreach (var prop in _propellers)
            if (prop.Stage == PropStage.Fly)
                targets[prop.Target] = targets.GetValueOrDefault(prop.Target) + 1;
        foreach (var fork in controller.Forks)
            foreach (var impact in fork.rocketImpacts)
                targets[impact.index] = targets.GetValueOrDefault(impact.index) + 1;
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
        // Positions come first, so that targets are chosen from where the rockets are now.
        foreach (var prop in _propellers) Move(prop);
        FindTargets();
        ImproveTargets();
        foreach (var prop in _propellers)
            if (prop.Stage == PropStage.Fly)
                ContinueFly(prop);
        foreach (var prop in _propellers)
            if (prop.Stage is PropStage.Launch or PropStage.Search or PropStage.Fly)
                UpdatePropView(prop);
        // Rockets are only marked during the loops and removed here, because changing the list
        // while enumerating it would throw.
        _propellers.RemoveAll(prop => prop.Stage == PropStage.Remove);
    }

    float FlightTime(Prop prop) => (float)(Time - prop.StartTime);

    void Move(Prop prop)
    {
        // The clamp gives a rocket that started between two runs only its share. With an interval
        // of 0.05 and a flight time of 0.02 it moves for 0.02 seconds, and before its start not at
        // all.
        if (prop.Stage != PropStage.Init) prop.Position += prop.Speed * Math.Clamp(FlightTime(prop), 0, Interval);
        // A rocket still in Init tries its launch again in each run.
        if (prop.Stage == PropStage.Init) LaunchProp(prop);
        else if (prop.Stage == PropStage.Launch) ContinueLaunch(prop);
        else if (prop.Stage == PropStage.Fly && prop.TargetIsValuable) CheckTarget(prop);
    }

    void Land(Prop prop, float delay)
    {
        // Must precede the change of stage, since outside Fly the view's target is overwritten
        // with the rocket's own position.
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
        // Counts from launch to impact: 1.5 seconds in flight and a delay of 0.2 give 1.7.
        var duration = FlightTime(prop) + delay;
        controller.Effects?.Specials.LandPropeller(prop.Id, prop.SpecLogic, duration, prop.Target, false);
        controller.Log(1, $"LandPropeller {prop.Id} in {delay:F2}s, startTime {prop.StartTime:F2}s destroyDuration {duration:F2}s {Describe(prop)}");
    }

    void CancelProp(Prop prop)
    {
        // Unlike Land, this adds no impact, so nothing is hit.
        prop.Stage = PropStage.Remove;
        controller.Effects?.Specials.LandPropeller(prop.Id, prop.SpecLogic, FlightTime(prop), prop.Target, true);
        controller.Log(0, $"CancelPropeller {prop.Id} startTime {prop.StartTime:F2}s destroyDuration {FlightTime(prop):F2}s {Describe(prop)}");
    }

    void UpdatePropView(Prop prop)
    {
        var duration = FlightTime(prop);
        if (duration < Interval) return;

        if (prop.Stage != PropStage.Fly) prop.TargetPos = prop.Position;
        controller.Effects?.Specials.MovePropeller(prop.Id, duration, prop.Position.X, prop.Position.Y,
            prop.TargetPos.X, prop.TargetPos.Y, prop.Speed.X, prop.Speed.Y, prop.Z, prop.SpeedZ);
        controller.Log(3, $"MovePropeller {prop.Id} stage {prop.Stage} flyDuration {duration:F2}s {Describe(prop)} Z {prop.Z:F2}"
                + $" target {prop.Target}:{prop.TargetPos} valuable {prop.TargetIsValuable} chip {prop.ChipTarget?.type}");
    }

    static string Describe(Prop prop) =>
        $"at ({prop.Position.X:F1} {prop.Position.Y:F1}) speed {prop.Speed.Length():F1}({prop.Speed.X:F1} {prop.Speed.Y:F1})";
}
