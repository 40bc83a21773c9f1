using core;
using engine.content;
using model.config;
using server;

namespace content;

/// <summary>The state of a downloadable group of content.</summary>
sealed class RemotePackStatus(RemoteContent content, ResourceGroup pack, GroupEntry entry)
{
    const float Megabyte = 1 << 20;

    /// <summary>Maximum progress until the downloaded files have been checked.</summary>
    const float Unchecked = 0.999f;

    Download? _download;

    public ResourceGroup CurrentPack => pack;

    public bool IsPackLoaded { get; private set; } = content.GetMissingSize(entry.Name) == 0;

    /// <summary>In megabytes, like the downloaded size.</summary>
    public float TotalSize => entry.Size / Megabyte;

    public float DownloadedSize => IsPackLoaded ? TotalSize
        : _download == null ? 0
        : Math.Min(TotalSize + (_download.DownloadedSize - _download.TotalSize) / Megabyte, TotalSize * Unchecked);

    /// <summary>Whether it was requested in this run.</summary>
    public bool LoadStarted { get; set; }

    /// <summary>Completes when the download is complete.</summary>
    public Task DownloadTask { get; set; } = Task.CompletedTask;

    /// <returns>The reason if the download is incomplete; otherwise null.</returns>
    public async Task<Exception?> Download()
    {
        using var download = _download = content.Download(entry.Name);
        await ServerExchange.Run(async () =>
        {
            await AsyncHelper.Run(download.Task.WaitAsync);
            return true;
        });
        IsPackLoaded = download.HasSucceeded;
        return download.Failure;
    }

    public void Clear()
    {
        (IsPackLoaded, _download) = (false, null);
        content.Clear(entry.Name);
    }
}
