using model.config;

namespace services;

/// <summary>Sorts the player into segments, which have configurations of their own. So far there are none.</summary>
public sealed class SegmentationController
{
    /// <summary>What the player's segment appends to the name of a configuration.</summary>
    public string GetConfigPostfix(SegmentationEntityType type) => "";
}
