using model.config;
using services.segments;

namespace core;

/// <summary>Which variant of a configuration this player gets.</summary>
public sealed class FileNameFinder(ABTestController abTests, SegmentationController segmentation)
{
    /// <summary>Appended to the configuration's name: first for the player's test, then for the segment.</summary>
    public string GetConfigPostfix(CONFIG config) => abTests.GetConfigPostfix(config)
        + (Enum.TryParse<SegmentationEntityType>(config.ToString(), out var type) ? segmentation.GetConfigPostfix(type) : "");
}
