using core;
using engine.tasks;
using model.user;

namespace server;

/// <summary>Keeps the game's clock in step with the server's, and decides in which time zone the player lives.</summary>
public sealed class TimeSyncController(ServerController serverController) : BaseController
{
    const float SyncCountdown = 5, ErrorSyncCountdown = 0.15f;

    CancellationTokenSource _tokenSource = new();

    /// <summary>The server was heard when it was asked last.</summary>
    public bool TimeSync { get; private set; }

    /// <summary>Milliseconds that the player's days are ahead of UTC.</summary>
    public long TimeZoneOffset => SystemController.User?.userTimeOffset?.TimeZone ?? 0;

    /// <summary>The player's time zone, as milliseconds from universal time and without daylight saving.</summary>
    static long DeviceZone => (long)TimeZoneInfo.Local.BaseUtcOffset.TotalMilliseconds;

    /// <summary>Asks the server now and then every few minutes. An earlier run ends.</summary>
    /// <returns>Ends with the first answer.</returns>
    public async Task TrySync()
    {
        Reset();
        var cancel = _tokenSource.Token;
        await Sync();
        KeepSync(cancel).Forget();
    }

    public async Task Sync()
    {
        TimeSync = await serverController.CheckServerTime();
        SetTimeZoneOffset();
    }

    public void Reset()
    {
        _tokenSource.Cancel();
        _tokenSource = new CancellationTokenSource();
    }

    async Task KeepSync(CancellationToken cancel)
    {
        while (!cancel.IsCancellationRequested)
        {
            await Wait.Seconds(60 * (TimeSync ? SyncCountdown : ErrorSyncCountdown), cancel);
            await Sync();
        }
    }

    /// <summary>Once the server's time and the player are known: what of the computer's time zone?</summary>
    public void SetTimeZoneOffset()
    {
        if (TimeSync && SystemController.User is { } user)
            UserTimeZoneCheck.Update(user, DeviceZone, ServerController.GetServerTimeInMilliseconds().ServerTime);
    }
}
