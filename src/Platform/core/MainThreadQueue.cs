using System.Collections;
using engine;
using engine.scene;
using match3.model;

namespace core;

/// <summary>
/// Runs the work of other threads on the main thread: in the next frame, in the order in which it was posted, actions before routines. Calls from the
/// main thread run immediately.
/// </summary>
public sealed class MainThreadQueue : Component, IMainThreadQueue
{
    readonly Lock _gate = new();
    List<Action> _actions = [], _actionsOfFrame = [];
    List<IEnumerator> _routines = [], _routinesOfFrame = [];
    volatile bool _isClosed;

    /// <param name="delay">Seconds of game time, starting with the frame that runs the action.</param>
    public void ExecuteInUpdate(Action action, float delay = 0)
    {
        if (delay > 0) ExecuteCoroutine(CoroutineHelper.Delay(delay, action));
        else if (_isClosed) return;
        else if (Engine.IsMainThread) Run(action);
        else
            lock (_gate) _actions.Add(action);
    }

    public void ExecuteCoroutine(IEnumerator routine)
    {
        if (_isClosed) return;
        if (Engine.IsMainThread) Run(routine);
        else
            lock (_gate) _routines.Add(routine);
    }

    /// <summary>Discards all waiting and future work, and stops the routines.</summary>
    public void Close()
    {
        _isClosed = true;
        StopRoutines();
        Destroy();
    }

    /// <summary>Runs everything that was posted since the last frame.</summary>
    internal void RunPosted()
    {
        lock (_gate)
        {
            (_actions, _actionsOfFrame) = (_actionsOfFrame, _actions);
            (_routines, _routinesOfFrame) = (_routinesOfFrame, _routines);
        }
        foreach (var action in _actionsOfFrame)
            if (!_isClosed) Run(action);
        foreach (var routine in _routinesOfFrame)
            if (!_isClosed) Run(routine);
        _actionsOfFrame.Clear();
        _routinesOfFrame.Clear();
    }

    static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Work for the main thread");
        }
    }
}
