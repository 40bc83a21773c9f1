using MessagePack;

namespace model.config;

/// <summary>Defines how consecutive wins charge the crystal ball.</summary>
[MessagePackObject]
public sealed class MetaMechanicModel : BaseModel
{
    [Key(0)] public int LevelToStart;
    [Key(1)] public ResourceGroup ResourceGroup;

    /// <summary>Number of consecutive wins for a full charge.</summary>
    [Key(2)] public int CompletedLevelsToUse;

    [Key(4)] public bool IsActive;
}
