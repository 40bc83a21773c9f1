using engine.content;
using model.config;
using server;

namespace content;

/// <summary>A group of content that is downloaded, and how much of it is here.</summary>
sealed class RemotePackStatus(RemoteContent content, ResourceGroup pack, GroupEntry entry)
{
    const float Megabyte = 1 << 20;

    /// <summary>What has arrived still has to be checked: until then it does not count as all of it.</summary>
    const float Unchecked = 0.999f;

    Download? _download;

    public ResourceGroup CurrentPack => pack;

    public bool IsPackLoaded { get; private set; } = content.GetMissingSize(entry.Name) == 0;

    /// <summary>Megabytes, like what is here of it.</summary>
    public float TotalSize => entry.Size / Megabyte;

    public float DownloadedSize => IsPackLoaded ? TotalSize
        : _download == null ? 0
        : Math.Min(TotalSize + (_download.DownloadedSize - _download.TotalSize) / Megabyte, TotalSize * Unchecked);

    /// <summary>Asked for in this run.</summary>
    public bool LoadStarted { get; set; }

    /// <summary>Ends when all of it is here.</summary>
    public Task DownloadTask { get; set; } = Task.CompletedTask;

    /// <returns>Why not all of it has arrived; null when it has.</returns>
    public async Task<Exception?> Download()
    {
        using var download = _download = content.Download(entry.Name);
        await ServerExchange.Run(async () =>
        {
            await download.Task;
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
