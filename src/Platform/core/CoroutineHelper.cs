using System.Collections;
using engine;
using engine.scene;
using engine.tasks;
using model.config;

namespace core;

/// <summary>
/// Connects classes that are not components to the frame: calls registered objects once per frame, and runs routines that last as long as the game.
/// </summary>
public sealed class CoroutineHelper : Component
{
    static readonly PerGame<CoroutineHelper> Running = new(static () => null!);

    readonly List<IGlobalUpdatable> _updatables = [];
    readonly Signal _lateUpdate = new();
    int _current = -1;

    public static CoroutineHelper Instance => Running.Value;

    /// <summary>Raised after all updates of a frame.</summary>
    public new event Action OnLateUpdate
    {
        add => _lateUpdate.Add(value);
        remove => _lateUpdate.Remove(value);
    }

    /// <summary>Waits in game time, whose speed the level may change.</summary>
    public static IEnumerator Delay(float time, Action? callback)
    {
        yield return new Pause(time);
        callback?.Invoke();
    }

    public static IEnumerator WaitAll(IReadOnlyList<Routine> routines)
    {
        for (int i = 0; i < routines.Count; i++) yield return routines[i];
    }

    protected override void OnCreate() => Running.Value = this;

    protected override void OnEnable()
    {
        Engine.Current.AfterUpdates += UpdateAll;
        Engine.Current.AfterLateUpdates += _lateUpdate.Invoke;
    }

    protected override void OnDisable()
    {
        Engine.Current.AfterUpdates -= UpdateAll;
        Engine.Current.AfterLateUpdates -= _lateUpdate.Invoke;
    }

    public void AddToGlobalUpdate(IGlobalUpdatable updatable) => _updatables.AddIfNotContains(updatable);

    public void RemoveFromGlobalUpdate(IGlobalUpdatable updatable)
    {
        int index = _updatables.IndexOf(updatable);
        if (index < 0) return;
        _updatables.RemoveAt(index);
        if (index <= _current) _current--;
    }

    /// <summary>Objects that are added during the pass are called in it, too.</summary>
    void UpdateAll()
    {
        for (_current = 0; _current < _updatables.Count; _current++)
        {
            var updatable = _updatables[_current];
            try
            {
                updatable.GlobalUpdate();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, updatable.GetType().Name);
            }
        }
        _current = -1;
    }
}
