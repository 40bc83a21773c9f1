using System.Collections;
using engine.scene;

namespace core;

/// <summary>The queue to the main thread that lasts as long as the game. Every attempt at a level has its own queue, which ends with it.</summary>
public sealed class MainThreadDispatcher : Component
{
    static MainThreadDispatcher _instance = null!;

    readonly List<MainThreadQueue> _queues = [];

    /// <inheritdoc cref="MainThreadQueue.ExecuteInUpdate"/>
    public static void ExecuteInUpdate(Action action, float delay = 0) => _instance._queues[0].ExecuteInUpdate(action, delay);

    /// <inheritdoc cref="MainThreadQueue.ExecuteCoroutine"/>
    public static void ExecuteCoroutine(IEnumerator routine) => _instance._queues[0].ExecuteCoroutine(routine);

    /// <summary>Opens a separate queue. The caller must close it.</summary>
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
