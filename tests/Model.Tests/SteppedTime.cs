using model.config;

namespace tests;

/// <summary>Game time that is advanced by the test.</summary>
sealed class SteppedTime : IGameTime
{
    readonly List<(float End, TaskCompletionSource Done)> _waits = [];
    float _now;

    public Task Delay(float seconds)
    {
        var done = new TaskCompletionSource();
        _waits.Add((_now + seconds, done));
        return done.Task;
    }

    /// <summary>Completes all waits that are over, in the order in which they started.</summary>
    public void Pass(float seconds)
    {
        _now += seconds;
        foreach (var wait in _waits.Where(wait => wait.End <= _now).ToList())
        {
            _waits.Remove(wait);
            wait.Done.SetResult();
        }
    }
}
