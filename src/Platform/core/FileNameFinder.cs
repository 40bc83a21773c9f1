using model.config;
using services.segments;

namespace core;

/// <summary>Determines which variant of a configuration this player gets.</summary>
public sealed class FileNameFinder(ABTestController abTests, SegmentationController segmentation)
{
    /// <summary>Returns the suffix for the configuration's name: first that of the player's test, then that of the segment.</summary>
    public string GetConfigPostfix(CONFIG config) => abTests.GetConfigPostfix(config)
        + (Enum.TryParse<SegmentationEntityType>(config.ToString(), out var type) ? segmentation.GetConfigPostfix(type) : "");
}
