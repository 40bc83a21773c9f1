namespace match3.rules;

/// <summary>A stream of random numbers; the same seed gives the same numbers. Usable from several threads.</summary>
public sealed class GameFieldRandom(int seed)
{
    readonly Random _localRandom = new(seed);
    readonly Lock _lock = new();

    /// <summary>From the least value up to, but not including, the greatest.</summary>
    public int Next(int minValue, int maxValue)
    {
        lock (_lock) return _localRandom.Next(minValue, maxValue);
    }

    public int Next(int maxValue) => Next(0, maxValue);

    public int Next() => Next(0, int.MaxValue);

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double NextDouble()
    {
        lock (_lock) return _localRandom.NextDouble();
    }
}
