using MessagePack;

namespace model.config;

/// <summary>An additional activity of the town.</summary>
[MessagePackObject]
public sealed class MetaMechanicModel : BaseModel
{
    [Key(0)] public int LevelToStart;
    [Key(1)] public ResourceGroup ResourceGroup;

    /// <summary>Number of levels that must be completed before it can be used.</summary>
    [Key(2)] public int CompletedLevelsToUse;

    [Key(4)] public bool IsActive;
}
