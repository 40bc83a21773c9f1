/*
 * Simulates a download by computing its progress from the engine's clock; the one status object
 * asks for the current size through a callback.
 */
using content;
using engine;
using model.config;

namespace samples;

/// <summary>A download with constant speed.</summary>
sealed class SampleDownload : IExpansionController
{
    const float Size = 85.5f, Speed = 6;

    readonly double _start = Engine.Current.Clock.Time;
    readonly RemotePacksStatus _status;

    public SampleDownload() => _status = new RemotePacksStatus([ResourceGroup.expansion_21_levelcap], Size, GetDownloadedSize);

    public bool IsPackDownloaded(ResourceGroup group) => true;
    public RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs) => _status;
    public RemotePacksStatus GetAllDownloadInProgress() => _status;
    public float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs) => Size - GetDownloadedSize();

    public void DeletePacksCache(IEnumerable<ResourceGroup> packs)
    {
    }

    /// <summary>
    /// Begins two seconds ahead, at 12 of 85.5, and gains 6 per second, so Min stops it at the full
    /// size after 12.25 seconds.
    /// </summary>
    float GetDownloadedSize() => (float)Math.Min(Size, (Engine.Current.Clock.Time - _start + 2) * Speed);
}
