namespace model.config;

/// <summary>Lets records wait in game time.</summary>
public interface IGameTime
{
    /// <summary>Completes on the main thread after the given seconds of scaled game time; 0 completes in the next frame.</summary>
    Task Delay(float seconds);
}

/// <summary>The clock for values that records show later. Set by the game.</summary>
public static class GameTime
{
    static readonly PerGame<IGameTime?> Running = new(static () => null);

    public static IGameTime? Current { get => Running.Value; set => Running.Value = value; }

    public static Task Delay(float seconds) =>
        Current?.Delay(seconds) ?? Task.Delay(TimeSpan.FromSeconds(Math.Max(seconds, 0)));
}
