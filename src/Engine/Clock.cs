namespace engine;

/// <summary>
/// The three clocks of a running game, in seconds: game time, which one global scale speeds up or slows down;
/// unscaled time, which only stops while the game is paused; and the time since launch.
/// </summary>
public sealed class Clock
{
    /// <summary>Maximum length of a frame in seconds, so that the game does not jump ahead after a slow one.</summary>
    const float LongestStep = 0.1f;

    public double Time { get; private set; }
    public double UnscaledTime { get; private set; }
    public double SinceLaunch { get; private set; }

    /// <summary>Game time since the last frame.</summary>
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }

    public float Scale { get; set; } = 1;
    public long Frame { get; private set; }

    internal void Advance(float seconds)
    {
        Frame++;
        SinceLaunch += seconds;
        UnscaledDelta = Math.Min(seconds, LongestStep);
        Delta = UnscaledDelta * Scale;
        UnscaledTime += UnscaledDelta;
        Time += Delta;
    }

    /// <summary>Advances only the time since launch, while the game itself is paused.</summary>
    internal void AdvancePaused(float seconds) => SinceLaunch += seconds;
}
