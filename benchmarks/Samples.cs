using System.Diagnostics;

namespace bench;

/// <summary>Times of one thing done many times, in milliseconds.</summary>
sealed class Samples
{
    readonly List<double> _times = [];

    public double Median => At(0.5);

    public double At(double share)
    {
        _times.Sort();
        return _times[(int)(share * (_times.Count - 1))];
    }

    public void Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        _times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
