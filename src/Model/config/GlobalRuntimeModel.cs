using MessagePack;

namespace model.config;

/// <summary>The difficulty after a run of levels won without a loss.</summary>
[MessagePackObject]
public sealed class GlobalRuntimeModel
{
    [Key(0)] public bool available;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public int firstAdjustmentAfterCompletedLevels;

    /// <summary>The number of wins in a row after which the second help takes the place of the first.</summary>
    [Key(3)] public int secondAdjustmentAfterCompletedLevels;
}
