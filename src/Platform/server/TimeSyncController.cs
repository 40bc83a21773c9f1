using core;
using engine.tasks;
using model.user;

namespace server;

/// <summary>Synchronises the game's clock with the server's, and determines the player's time zone.</summary>
public sealed class TimeSyncController(ServerController serverController) : BaseController
{
    const float SyncCountdown = 5, ErrorSyncCountdown = 0.15f;

    CancellationTokenSource _tokenSource = new();

    /// <summary>Whether the last request to the server was successful.</summary>
    public bool TimeSync { get; private set; }

    /// <summary>Offset of the player's days from UTC in milliseconds.</summary>
    public long TimeZoneOffset => SystemController.User?.userTimeOffset?.TimeZone ?? 0;

    /// <summary>The computer's offset from UTC in milliseconds, without daylight saving time.</summary>
    static long DeviceZone => (long)TimeZoneInfo.Local.BaseUtcOffset.TotalMilliseconds;

    /// <summary>Asks the server immediately, and from then on every few minutes. Replaces an earlier run.</summary>
    /// <returns>Completes with the first answer.</returns>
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

    /// <summary>Called once the server's time and the player are known.</summary>
    public void SetTimeZoneOffset()
    {
        if (TimeSync && SystemController.User is { } user)
            UserTimeZoneCheck.Update(user, DeviceZone, ServerController.GetServerTimeInMilliseconds().ServerTime);
    }

    async Task KeepSync(CancellationToken cancel)
    {
        while (!cancel.IsCancellationRequested)
        {
            await Wait.Seconds(60 * (TimeSync ? SyncCountdown : ErrorSyncCountdown), cancel);
            await Sync();
            // A game that is left open learns of progress on another computer, before something here could count as progress, too.
            if (TimeSync && SystemController.ViewManager.CurrentSceneIsMeta) SystemController.UserController.SaveUserData().Forget();
        }
    }
}
