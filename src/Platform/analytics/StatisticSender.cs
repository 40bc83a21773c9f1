using core;
using engine;
using Microsoft.Data.Sqlite;
using System.Threading.Channels;

namespace analytics;

/// <summary>
/// Sends events to the server, oldest first. Until then they are kept in a queue on the disk, where a later run can continue. Runs outside the main
/// thread.
/// </summary>
public sealed class StatisticSender
{
    const int InOnePack = 10, MaxDelay = 60, SecondsAfterFailure = 5;
    const long PauseAfterFailure = 360_000;

    readonly StatisticServer _server;
    readonly string _file;
    readonly SqLiteController _queue;
    readonly Channel<BaseStatisticEvent> _events = Channel.CreateUnbounded<BaseStatisticEvent>();
    readonly CancellationTokenSource _end = new();

    /// <summary>Signalled when the queue has new events.</summary>
    readonly AutoResetEvent _news = new(initialState: false);

    /// <summary>Taken while events are being sent, or must not be.</summary>
    readonly SemaphoreSlim _turn = new(1);

    readonly Task _keeping, _sending;
    long _queueFailedAt = -PauseAfterFailure;

    /// <summary>Id of the last event that was sent. Testers can keep sent events in the queue.</summary>
    long _sentUntil;

    int _delay;
    bool _isForgotten;

    /// <param name="file">The file of the queue.</param>
    public StatisticSender(StatisticServer server, string file)
    {
        (_server, _file) = (server, file);
        _queue = new SqLiteController(file);
        _keeping = TaskFacade.Run(KeepEvents);
        _sending = TaskFacade.Run(SendEvents);
    }

    /// <summary>The event must not be changed afterwards.</summary>
    public void Execute(BaseStatisticEvent one) => _events.Writer.TryWrite(one);

    /// <summary>Completes when nothing is being sent any more. Until <see cref="Continue"/>, events only wait in the queue.</summary>
    public Task Pause() => _turn.WaitAsync();

    public void Continue() => _turn.Release();

    /// <summary>Stops sending. The queue is deleted at the end of the run.</summary>
    public void Forget()
    {
        _isForgotten = true;
        _end.Cancel();
    }

    /// <summary>Completes when all unsent events are in the queue.</summary>
    public async Task Disconnect()
    {
        _events.Writer.TryComplete();
        await _end.CancelAsync();
        _news.Set();
        await Task.WhenAll(_keeping, _sending);
        _queue.Dispose();
        if (_isForgotten) File.Delete(_file);
    }

    async Task KeepEvents()
    {
        await foreach (var one in _events.Reader.ReadAllAsync())
        {
            string text = one.GetPostData();
            if (TryKeep(one.EventType, text)) _news.Set();
            else await _server.Send(one.EventType, text, _end.Token);
        }
    }

    /// <summary>Pauses after a failure, such as a full disk.</summary>
    bool TryKeep(string type, string text)
    {
        if (Environment.TickCount64 - _queueFailedAt < PauseAfterFailure) return false;
        try
        {
            _queue.AddToDatabase(type, text);
            return true;
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, "The queue of events");
            _queueFailedAt = Environment.TickCount64;
            return false;
        }
    }

    /// <summary>Every new event triggers an attempt. The pauses grow while the server cannot be reached.</summary>
    async Task SendEvents()
    {
        try
        {
            while (true)
            {
                await _news.AsTask();
                await TaskFacade.Delay(TimeSpan.FromSeconds(_delay), _end.Token);
                await TryEmptyQueue();
            }
        }
        catch (OperationCanceledException)
        {
        }
    }

    async Task TryEmptyQueue()
    {
        try
        {
            while (_queue.GetFromDatabase(InOnePack, _sentUntil) is { Count: > 0 } pack)
            {
                await _turn.WaitAsync(_end.Token);
                bool isSent;
                try
                {
                    isSent = await TrySend(pack);
                }
                finally
                {
                    _turn.Release();
                }
                _delay = Math.Clamp(_delay + (isSent ? -1 : 1), 0, MaxDelay);
                if (!isSent) return;
                await TaskFacade.Delay(TimeSpan.FromSeconds(_delay), _end.Token);
            }
        }
        catch (SqliteException failure)
        {
            Log.Failure(failure, "The queue of events");
            await TaskFacade.Delay(TimeSpan.FromSeconds(SecondsAfterFailure), _end.Token);
            _news.Set();
        }
    }

    /// <summary>If the server refuses a packet, its events are sent one by one, so that the faulty one does not block the others.</summary>
    async Task<bool> TrySend(List<DataBaseResult> pack)
    {
        bool? isTaken = await _server.SendPack(pack, _end.Token);
        if (isTaken == null) return false;
        if (isTaken == false && pack.Count > 1)
        {
            foreach (var one in pack)
                if (!await TrySend([one])) return false;
            return true;
        }
        if (isTaken == false) Log.Warning($"The statistics server refuses an event of the type '{pack[0].EventType}'");
        _sentUntil = pack[^1].PendingId;
        if (!TestSwitches.Current.IsStatisticsDeletionLock) _queue.RemoveUntil(_sentUntil);
        return true;
    }
}
