using System.Threading.Channels;
using engine;

namespace sound;

/// <summary>Work for the sound thread, done in the order in which it came. What fails is logged and stops nothing.</summary>
sealed class ActionQueue
{
    readonly Channel<Action> _queue = Channel.CreateUnbounded<Action>();

    public ActionQueue() => new Thread(ProcessQueue) { Name = "SoundManagerThread", IsBackground = true }.Start();

    /// <summary>Ignored once the queue is closed.</summary>
    public void Enqueue(Action action) => _queue.Writer.TryWrite(action);

    public void Clear()
    {
        while (_queue.Reader.TryRead(out _)) { }
    }

    /// <summary>The thread ends when it has done what is in the queue.</summary>
    public void Close() => _queue.Writer.TryComplete();

    void ProcessQueue()
    {
        // Nobody waits for this thread.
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
