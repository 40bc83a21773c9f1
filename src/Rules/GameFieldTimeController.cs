using System.Globalization;

namespace match3.rules;

/// <summary>
/// The clock of a board on the screen. It follows the window's frames, so that the board and its view stay in time. It can be paused, scaled and
/// stopped for good.
/// </summary>
public sealed class GameFieldTimeController : IGameFieldTimeController
{
    const float TimeScaleMin = 0.01f;
    const float TimeScaleMax = 1000;
    const float DelayMax = 60;

    sealed record Wait(double Until, bool OfWorker, TaskCompletionSource Done);

    readonly Lock _lock = new();
    readonly List<Wait> _waits = [];
    readonly BoardScheduler _scheduler = new();
    double _time;
    bool _running;
    bool _enabled;
    volatile int _working;

    /// <summary>Logic seconds per second of the frame clock.</summary>
    public float TimeScale { get; private set; }

    public static bool IsValidTimeScale(float timeScale) => timeScale is >= TimeScaleMin and <= TimeScaleMax;

    public void Init(float timeScale)
    {
        lock (_lock)
        {
            TimeScale = timeScale;
            _time = 0;
            _running = _enabled = true;
        }
    }

    public double Time() => Volatile.Read(ref _time);

    /// <summary>Advances by the length of a frame and wakes tasks whose wait has ended.</summary>
    public void Advance(float seconds)
    {
        lock (_lock)
        {
            if (!_running) return;
            Volatile.Write(ref _time, _time + (double)seconds * TimeScale);
            for (int i = 0; i < _waits.Count;)
                if (_waits[i].Until <= _time) Wake(_waits[i]);
                else i++;
        }
    }

    /// <summary>
    /// Does everything on the board that is due, so that every run of a game shows the same frames. From then on, the board's work is only done in
    /// further calls.
    /// </summary>
    public void Settle()
    {
        // Asks for work even if there is none yet. From then on, the board leaves all work to this method.
        do
            if (!_scheduler.RunNext()) Thread.Yield();
        while (_working > 0);
    }

    /// <summary>Skips an idle period.</summary>
    public void SkipTime(float seconds)
    {
        lock (_lock) Volatile.Write(ref _time, _time + seconds);
    }

    public void Pause(bool pause)
    {
        lock (_lock) _running = _enabled && !pause;
    }

    public void SetTimeScale(float timeScale)
    {
        if (!IsValidTimeScale(timeScale)) return;
        lock (_lock) TimeScale = timeScale;
    }

    /// <summary>Stops the clock until the next attempt. All waits are cancelled.</summary>
    public void Disable()
    {
        lock (_lock)
        {
            _running = _enabled = false;
            while (_waits.Count > 0) Wake(_waits[^1], cancel: true);
        }
    }

    public Task Delay(float seconds) => Delay(seconds, ofWorker: false);

    /// <summary>Runs a board's work on a worker thread or in <see cref="Settle"/>.</summary>
    internal Task Run(Func<Task> work)
    {
        Interlocked.Increment(ref _working);
        return Task.Factory.StartNew(async () =>
        {
            try
            {
                await work();
            }
            finally
            {
                Interlocked.Decrement(ref _working);
            }
        }, CancellationToken.None, TaskCreationOptions.DenyChildAttach, _scheduler).Unwrap();
    }

    /// <summary>A wait within <see cref="Run"/>.</summary>
    internal Task DelayWork(float seconds) => Delay(seconds, ofWorker: true);

    async Task Delay(float seconds, bool ofWorker)
    {
        if (seconds > DelayMax)
            throw new ArgumentOutOfRangeException(nameof(seconds),
                string.Create(CultureInfo.InvariantCulture, $"Match3 unexpectedly long delay {seconds:F2}s"));

        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (_lock)
        {
            if (!_enabled) throw new OperationCanceledException();
            if (seconds > 0)
            {
                _waits.Add(new Wait(_time + seconds, ofWorker, done));
                if (ofWorker) Interlocked.Decrement(ref _working);
            }
        }
        if (seconds > 0) await done.Task;
        else await Task.Yield();
    }

    void Wake(Wait wait, bool cancel = false)
    {
        _waits.Remove(wait);
        if (wait.OfWorker) Interlocked.Increment(ref _working);
        if (cancel) wait.Done.SetCanceled();
        else wait.Done.SetResult();
    }
}
