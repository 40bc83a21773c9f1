using core;
using engine;
using Microsoft.Data.Sqlite;
using System.Threading.Channels;

namespace analytics;

/// <summary>
/// Brings events to the server, the oldest first. Until it has them they are in a queue on the disk, from which a later run goes on.
/// All of that happens away from the main thread.
/// </summary>
public sealed class StatisticSender
{
    const int InOnePack = 10, MaxDelay = 60, SecondsAfterFailure = 5;
    const long PauseAfterFailure = 360_000;

    readonly StatisticServer _server;
    readonly string _file;
    readonly SqLiteController _queue;
    readonly Channel<BaseStatisticEvent> _events = Channel.CreateUnbounded<BaseStatisticEvent>();
    readonly Channel<bool> _news = Channel.CreateBounded<bool>(new BoundedChannelOptions(1) { FullMode = BoundedChannelFullMode.DropWrite });
    readonly CancellationTokenSource _end = new();
    readonly Task _keeping, _sending;
    long _queueFailedAt = -PauseAfterFailure;

    /// <summary>The last event that the server has. Testers can have those that it has stay in the queue.</summary>
    long _sentUntil;

    int _delay;
    bool _isForgotten;

    /// <param name="file">Of the queue.</param>
    public StatisticSender(StatisticServer server, string file)
    {
        (_server, _file) = (server, file);
        _queue = new SqLiteController(file);
        _keeping = Task.Run(KeepEvents);
        _sending = Task.Run(SendEvents);
    }

    /// <summary>The event must not change any more.</summary>
    public void Execute(BaseStatisticEvent one) => _events.Writer.TryWrite(one);

    /// <summary>Nothing more is sent, and the queue goes with the end of the run.</summary>
    public void Forget()
    {
        _isForgotten = true;
        _end.Cancel();
    }

    /// <summary>Ends when the queue has everything that the server does not have.</summary>
    public async Task Disconnect()
    {
        _events.Writer.TryComplete();
        await _end.CancelAsync();
        await Task.WhenAll(_keeping, _sending);
        _queue.Dispose();
        if (_isForgotten) File.Delete(_file);
    }

    async Task KeepEvents()
    {
        await foreach (var one in _events.Reader.ReadAllAsync())
        {
            string text = one.GetPostData();
            if (TryKeep(one.EventType, text)) _news.Writer.TryWrite(true);
            else await _server.Send(one.EventType, text, _end.Token);
        }
    }

    /// <summary>A full disk for example is left alone for a while.</summary>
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

    /// <summary>Every new event is a reason to try, later and later while the server cannot be reached.</summary>
    async Task SendEvents()
    {
        try
        {
            while (await _news.Reader.ReadAsync(_end.Token))
            {
                await Task.Delay(TimeSpan.FromSeconds(_delay), _end.Token);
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
                bool isSent = await TrySend(pack);
                _delay = Math.Clamp(_delay + (isSent ? -1 : 1), 0, MaxDelay);
                if (!isSent) return;
                await Task.Delay(TimeSpan.FromSeconds(_delay), _end.Token);
            }
        }
        catch (SqliteException failure)
        {
            Log.Failure(failure, "The queue of events");
            await Task.Delay(TimeSpan.FromSeconds(SecondsAfterFailure), _end.Token);
            _news.Writer.TryWrite(true);
        }
    }

    /// <summary>When the server refuses a pack, the events go one by one, so that the one it means holds up no other.</summary>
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
