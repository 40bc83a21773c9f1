using model.config;

namespace content;

/// <summary>How far the download of some groups has come.</summary>
/// <param name="totalSize">In megabytes.</param>
/// <param name="getDownloadedSize">In megabytes, as it is now.</param>
public sealed class RemotePacksStatus(IReadOnlyList<ResourceGroup> packs, float totalSize, Func<float> getDownloadedSize)
{
    public IReadOnlyList<ResourceGroup> Packs => packs;
    public string PacksNames => string.Join(' ', packs);

    /// <summary>How large all packs are together, in megabytes.</summary>
    public float TotalSize => totalSize;

    /// <summary>From 0 to 1, which is also the progress of nothing.</summary>
    public float Progress => totalSize > 0 ? getDownloadedSize() / totalSize : 1;

    public bool IsPacksLoaded => Progress >= 1;
}
