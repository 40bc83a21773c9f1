using System.Collections.Concurrent;

namespace engine.tasks;

/// <summary>
/// Resumes awaits: code that awaited something on the main thread continues there. Waits for frames or game time are checked once per frame, in the
/// order in which they began.
/// </summary>
public sealed class MainLoop : SynchronizationContext
{
    readonly Clock _clock;
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = new();
    readonly Thread _thread = Thread.CurrentThread;
    List<Waiter> _waiters = [], _next = [];

    internal MainLoop(Clock clock) => _clock = clock;

    /// <summary>Runs the call in the next frame, after everything posted before. Callable from any thread.</summary>
    public override void Post(SendOrPostCallback call, object? state) => _posted.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (Thread.CurrentThread == _thread)
        {
            call(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try
            {
                call(state);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    internal Task Wait(Func<Clock, bool> isOver, CancellationToken cancel)
    {
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        var waiter = new Waiter(_clock.Frame, isOver, cancel);
        _waiters.Add(waiter);
        return waiter.Done.Task;
    }

    internal void Step()
    {
        for (int count = _posted.Count; count > 0 && _posted.TryDequeue(out var posted); count--)
        {
            try
            {
                posted.Call(posted.State);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, "Work for the main thread");
            }
        }

        // Tasks that begin to wait during this pass are added to the new list and checked in the next frame.
        (_waiters, _next) = (_next, _waiters);
        foreach (var waiter in _next)
            if (!waiter.Try(_clock)) _waiters.Add(waiter);
        _next.Clear();
    }

    sealed class Waiter(long frame, Func<Clock, bool> isOver, CancellationToken cancel)
    {
        public readonly TaskCompletionSource Done = new();

        /// <summary>Returns true when the wait has ended, for whatever reason.</summary>
        public bool Try(Clock clock)
        {
            if (cancel.IsCancellationRequested) return Done.TrySetCanceled(cancel);
            if (clock.Frame == frame) return false;
            try
            {
                return isOver(clock) && Done.TrySetResult();
            }
            catch (Exception failure)
            {
                return Done.TrySetException(failure);
            }
        }
    }
}
