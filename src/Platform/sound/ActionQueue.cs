using System.Threading.Channels;
using engine;

namespace sound;

/// <summary>Work for the sound thread, done in order. Failures are logged and do not stop it.</summary>
sealed class ActionQueue
{
    readonly Channel<Action> _queue = Channel.CreateUnbounded<Action>();

    public ActionQueue() => new Thread(ProcessQueue) { Name = "SoundManagerThread", IsBackground = true }.Start();

    /// <summary>Ignored after the queue has been closed.</summary>
    public void Enqueue(Action action) => _queue.Writer.TryWrite(action);

    public void Clear()
    {
        while (_queue.Reader.TryRead(out _)) { }
    }

    /// <summary>The thread ends when the queue is empty.</summary>
    public void Close() => _queue.Writer.TryComplete();

    void ProcessQueue()
    {
        // Blocking is fine here, because nothing waits for this thread.
        while (_queue.Reader.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
            while (_queue.Reader.TryRead(out var action))
                Run(action);
    }

    static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure)
        {
            Log.Error($"[SoundManager] Captured error in {action.Method.Name} : {failure}");
        }
    }
}
