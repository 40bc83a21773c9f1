using MessagePack;

namespace model.config;

/// <summary>The difficulty after several wins in a row.</summary>
[MessagePackObject]
public sealed class GlobalRuntimeModel
{
    [Key(0)] public bool available;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public int firstAdjustmentAfterCompletedLevels;

    /// <summary>Number of consecutive wins after which the second help replaces the first.</summary>
    [Key(3)] public int secondAdjustmentAfterCompletedLevels;
}
