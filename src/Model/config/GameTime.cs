namespace model.config;

/// <summary>How the running game lets its records wait.</summary>
public interface IGameTime
{
    /// <summary>Ends on the main thread after the given seconds of scaled game time; 0 ends on the next frame.</summary>
    Task Delay(float seconds);
}

/// <summary>The time by which records release what they hold back from display. The game puts itself here.</summary>
public static class GameTime
{
    public static IGameTime? Current { get; set; }

    public static Task Delay(float seconds) =>
        Current?.Delay(seconds) ?? Task.Delay(TimeSpan.FromSeconds(Math.Max(seconds, 0)));
}
