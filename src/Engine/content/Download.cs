namespace engine.content;

/// <summary>A download from the content host. Dispose it to cancel; complete files are kept.</summary>
public sealed class Download : IDisposable
{
    readonly CancellationTokenSource _cancel = new();
    long _downloaded;

    internal Download(IReadOnlyList<FileEntry> files, Func<FileEntry, Action<long>, CancellationToken, Task> fetch)
    {
        TotalSize = files.Sum(static file => file.Size);
        Task = System.Threading.Tasks.Task.Run(async () =>
        {
            try
            {
                foreach (var file in files) await fetch(file, bytes => Interlocked.Add(ref _downloaded, bytes), _cancel.Token);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException || failure.IsUnanswered())
            {
                Failure = failure;
            }
        });
    }

    /// <summary>Whether the download has not been cancelled.</summary>
    public bool IsValid => !_cancel.IsCancellationRequested;

    public bool IsDone => Task.IsCompleted;
    public bool HasSucceeded => IsDone && Failure == null;
    public Exception? Failure { get; private set; }

    /// <summary>Completes when the download ends, successfully or not.</summary>
    public Task Task { get; }

    /// <summary>Bytes of the whole download.</summary>
    public long TotalSize { get; }
    public long DownloadedSize => Interlocked.Read(ref _downloaded);

    /// <summary>Finished share of the download, from 0 to 1.</summary>
    public float Progress => IsDone || TotalSize == 0 ? 1 : (float)DownloadedSize / TotalSize;

    public void Dispose() => _cancel.Cancel();
}
