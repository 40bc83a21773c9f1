using System.Collections;
using engine.scene;

namespace core;

/// <summary>
/// The way to the main thread that is open as long as the game runs. Every attempt at a level has a queue of its own, which ends with it.
/// </summary>
public sealed class MainThreadDispatcher : Component
{
    static MainThreadDispatcher _instance = null!;

    readonly List<MainThreadQueue> _queues = [];

    /// <inheritdoc cref="MainThreadQueue.ExecuteInUpdate"/>
    public static void ExecuteInUpdate(Action action, float delay = 0) => _instance._queues[0].ExecuteInUpdate(action, delay);

    /// <inheritdoc cref="MainThreadQueue.ExecuteCoroutine"/>
    public static void ExecuteCoroutine(IEnumerator routine) => _instance._queues[0].ExecuteCoroutine(routine);

    /// <summary>A queue for as long as somebody needs it; he closes it.</summary>
    public static MainThreadQueue Open()
    {
        var queue = _instance.Node.Add<MainThreadQueue>();
        _instance._queues.Add(queue);
        return queue;
    }

    protected override void OnCreate()
    {
        _instance = this;
        Open();
    }

    protected override void OnUpdate()
    {
        _queues.RemoveAll(static queue => !queue.Exists);
        for (int i = 0; i < _queues.Count; i++) _queues[i].RunPosted();
    }
}
