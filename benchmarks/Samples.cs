/*
 * Gathers numbers through Time or Add, and sorts them when a median or another share is asked for.
 */
using System.Diagnostics;

namespace bench;

/// <summary>Measurements of a repeated action, in milliseconds.</summary>
sealed class Samples
{
    readonly List<double> _values = [];

    public double Median => At(0.5);

    public double Mean => _values.Average();

    public double At(double share)
    {
        _values.Sort();
        // Rounds down: 0.99 of 1800 values is index 1781. Without values it throws.
        return _values[(int)(share * (_values.Count - 1))];
    }

    public void Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    public void Add(double value) => _values.Add(value);
}
