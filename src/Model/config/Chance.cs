namespace model.config;

/// <summary>
/// Decides what happens in play: what is won, drawn or asked. What only looks different has a source of its own, so that it
/// changes nothing here. Used on the main thread; every board has its own chance besides.
/// </summary>
public static class Chance
{
    public static Random Play { get; private set; } = new();

    /// <param name="seed">Games with the same seed and the same taps go the same way; null for one like no other.</param>
    public static void Begin(int? seed) => Play = seed is { } chosen ? new Random(chosen) : new Random();
}
