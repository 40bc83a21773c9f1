using System.Collections;
using engine;
using engine.scene;
using match3.model;

namespace core;

/// <summary>
/// Brings what a level's worker causes to the main thread: all of it in the next frame, in the order in which it was
/// posted, actions before routines. On the main thread itself everything runs within the call.
/// </summary>
public sealed class MainThreadDispatcher : Component, IMainThreadQueue
{
    static readonly Lock Gate = new();
    static List<Action> _actions = [], _actionsOfFrame = [];
    static List<IEnumerator> _routines = [], _routinesOfFrame = [];
    static volatile bool _isDisabled;
    static bool _stopsRoutines;

    /// <summary>For the rules of the board.</summary>
    public static MainThreadDispatcher Instance { get; private set; } = null!;

    /// <param name="delay">Seconds of game time, counted from the frame that takes the action up.</param>
    public static void ExecuteInUpdate(Action action, float delay = 0)
    {
        if (delay > 0) ExecuteCoroutine(CoroutineHelper.Delay(delay, action));
        else if (_isDisabled) return;
        else if (Engine.IsMainThread) Run(action);
        else
            lock (Gate) _actions.Add(action);
    }

    public static void ExecuteCoroutine(IEnumerator routine)
    {
        if (_isDisabled) return;
        if (Engine.IsMainThread) Instance.Run(routine);
        else
            lock (Gate) _routines.Add(routine);
    }

    public static void Enable()
    {
        lock (Gate) _isDisabled = _stopsRoutines = false;
    }

    /// <summary>Drops everything that waits, and what comes from now on; routines end with the next frame.</summary>
    public static void Disable()
    {
        lock (Gate)
        {
            _isDisabled = _stopsRoutines = true;
            _actions.Clear();
            _routines.Clear();
        }
    }

    void IMainThreadQueue.ExecuteInUpdate(Action action, float delay) => ExecuteInUpdate(action, delay);

    protected override void OnCreate() => Instance = this;

    protected override void OnUpdate()
    {
        lock (Gate)
        {
            if (_stopsRoutines) StopRoutines();
            _stopsRoutines = false;
            (_actions, _actionsOfFrame) = (_actionsOfFrame, _actions);
            (_routines, _routinesOfFrame) = (_routinesOfFrame, _routines);
        }
        foreach (var action in _actionsOfFrame)
            if (!_isDisabled) Run(action);
        foreach (var routine in _routinesOfFrame)
            if (!_isDisabled) Run(routine);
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
