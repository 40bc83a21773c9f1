using System.Collections;
using engine.scene;
using model.config;

namespace core;

/// <summary>The queue to the main thread that lasts as long as the game. Every attempt at a level has its own queue, which ends with it.</summary>
public sealed class MainThreadDispatcher : Component
{
    static readonly PerGame<MainThreadDispatcher> Running = new(static () => null!);

    readonly List<MainThreadQueue> _queues = [];

    /// <inheritdoc cref="MainThreadQueue.ExecuteInUpdate"/>
    public static void ExecuteInUpdate(Action action, float delay = 0) => Running.Value._queues[0].ExecuteInUpdate(action, delay);

    /// <inheritdoc cref="MainThreadQueue.ExecuteCoroutine"/>
    public static void ExecuteCoroutine(IEnumerator routine) => Running.Value._queues[0].ExecuteCoroutine(routine);

    /// <summary>Opens a separate queue. The caller must close it.</summary>
    public static MainThreadQueue Open()
    {
        var queue = Running.Value.Node.Add<MainThreadQueue>();
        Running.Value._queues.Add(queue);
        return queue;
    }

    protected override void OnCreate()
    {
        Running.Value = this;
        Open();
    }

    protected override void OnUpdate()
    {
        _queues.RemoveAll(static queue => !queue.Exists);
        for (int i = 0; i < _queues.Count; i++) _queues[i].RunPosted();
    }
}
