using engine.scene;

namespace engine.tasks;

/// <summary>Runs all routines once per frame, in the order in which they were started.</summary>
sealed class Routines(Clock clock)
{
    readonly CallList<Routine> _running = new();

    /// <summary>Runs the routine up to its first wait within this call.</summary>
    public void Start(Routine routine)
    {
        routine.Step(clock);
        if (!routine.IsDone) _running.Add(routine);
    }

    public void Step() => _running.Each(StepOne);

    void StepOne(Routine routine)
    {
        routine.Step(clock);
        if (routine.IsDone) _running.Remove(routine);
    }
}
