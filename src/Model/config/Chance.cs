namespace model.config;

/// <summary>
/// Random numbers for everything that affects the game, such as prizes, draws and questions. Purely visual effects use another source, so that they
/// do not change the game. Used on the main thread; every board has random numbers of its own.
/// </summary>
public static class Chance
{
    static readonly PerGame<Random> Source = new(static () => new Random());

    public static Random Play => Source.Value;

    /// <param name="seed">With the same seed and the same taps, games are identical. Null for a random seed.</param>
    public static void Begin(int? seed) => Source.Value = seed is { } chosen ? new Random(chosen) : new Random();
}
