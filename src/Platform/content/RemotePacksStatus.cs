using model.config;

namespace content;

/// <summary>The progress of downloading several groups.</summary>
/// <param name="totalSize">In megabytes.</param>
/// <param name="getDownloadedSize">Returns the current number of downloaded megabytes.</param>
public sealed class RemotePacksStatus(IReadOnlyList<ResourceGroup> packs, float totalSize, Func<float> getDownloadedSize)
{
    public IReadOnlyList<ResourceGroup> Packs => packs;
    public string PacksNames => string.Join(' ', packs);

    /// <summary>The total size in megabytes.</summary>
    public float TotalSize => totalSize;

    /// <summary>From 0 to 1; 1 if there is nothing to download.</summary>
    public float Progress => totalSize > 0 ? getDownloadedSize() / totalSize : 1;

    public bool IsPacksLoaded => Progress >= 1;
}
