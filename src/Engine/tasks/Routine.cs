/*
 * Drives nested iterators across frames, keeping the innermost on top of a stack. Step returns
 * early while the current wait holds; otherwise it advances the top iterator until one yields a
 * wait or the stack runs empty. Entering or finishing an inner iterator sets no wait, so the
 * routine carries on within the same Step. Finishing, failing and stopping all set IsDone, after
 * which the iterators still on the stack are disposed.
 */
using System.Collections;

namespace engine.tasks;

/// <summary>Steps that run over several frames. Ends by itself, by <see cref="Stop"/>, or with the component it belongs to.</summary>
public sealed class Routine(IEnumerator steps)
{
    readonly Stack<IEnumerator> _steps = new([steps]);
    Func<Clock, bool>? _wait;
    long _waitsSince;
    bool _isStepping;

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // A routine that stops itself is still inside its own step.
        if (!_isStepping) Dispose();
    }

    internal void Step(Clock clock)
    {
        // Even the shortest wait lasts until the next frame.
        if (IsDone || _wait != null && (clock.Frame == _waitsSince || !_wait(clock))) return;
        _wait = null;
        _isStepping = true;
        try
        {
            while (!IsDone && _wait == null) Advance(clock);
            _waitsSince = clock.Frame;
        }
        catch (Exception failure)
        {
            IsDone = true;
            Log.Failure(failure, "A routine");
        }
        _isStepping = false;
        // Also completes a Stop called from inside the step, which left the disposal to this
        // point.
        if (IsDone) Dispose();
    }

    void Advance(Clock clock)
    {
        var current = _steps.Peek();
        if (!current.MoveNext())
        {
            (_steps.Pop() as IDisposable)?.Dispose();
            IsDone = _steps.Count == 0;
            return;
        }
        switch (current.Current)
        {
            case IEnumerator inner: _steps.Push(inner); break;
            case { } wait: _wait = WaitFor(wait, clock); break;
            case null: _wait = static _ => true; break;
        }
    }

    /// <summary>
    /// Returns null if the routine or task is already over, so that Step goes on without waiting.
    /// </summary>
    static Func<Clock, bool>? WaitFor(object wait, Clock clock)
    {
        switch (wait)
        {
            case Pause { Unscaled: true } pause:
                double unscaledEnd = clock.UnscaledTime + pause.Seconds;
                return now => now.UnscaledTime >= unscaledEnd;
            case Pause pause:
                // Counted from the yield: 0.5 seconds at time 2 end in the first later frame whose
                // time is at least 2.5.
                double end = clock.Time + pause.Seconds;
                return now => now.Time >= end;
            case Routine other: return other.IsDone ? null : _ => other.IsDone;
            case Task task: return task.IsCompleted ? null : _ => task.IsCompleted;
            case Func<bool> condition: return _ => condition();
            default: throw new InvalidOperationException($"A routine cannot wait for a {wait.GetType().Name}");
        }
    }

    /// <summary>
    /// Pops from the top, so an inner iterator is cleaned up before the one that yielded it.
    /// </summary>
    void Dispose()
    {
        while (_steps.TryPop(out var step)) (step as IDisposable)?.Dispose();
    }
}
