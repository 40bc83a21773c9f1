namespace engine.tasks;

/// <summary>Waits for tasks on the main thread. Even the shortest ends on the next frame at the earliest.</summary>
public static class Wait
{
    /// <summary>Seconds of game time, which the global time scale speeds up.</summary>
    public static Task Seconds(double seconds, CancellationToken cancel = default)
    {
        double end = Engine.Current.Clock.Time + seconds;
        return Engine.Current.Tasks.Wait(clock => clock.Time >= end, cancel);
    }

    public static Task UnscaledSeconds(double seconds, CancellationToken cancel = default)
    {
        double end = Engine.Current.Clock.UnscaledTime + seconds;
        return Engine.Current.Tasks.Wait(clock => clock.UnscaledTime >= end, cancel);
    }

    public static Task NextFrame(CancellationToken cancel = default) =>
        Engine.Current.Tasks.Wait(static _ => true, cancel);

    public static Task Until(Func<bool> condition, CancellationToken cancel = default) =>
        Engine.Current.Tasks.Wait(_ => condition(), cancel);

    public static Task While(Func<bool> condition, CancellationToken cancel = default) =>
        Engine.Current.Tasks.Wait(_ => !condition(), cancel);
}
