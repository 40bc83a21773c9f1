namespace engine.tasks;

/// <summary>Waits on the main thread. Even the shortest wait lasts until the next frame.</summary>
public static class Wait
{
    /// <summary>Waits for seconds of game time, which the global time scale affects.</summary>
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
