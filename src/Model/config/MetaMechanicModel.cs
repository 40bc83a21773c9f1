using MessagePack;

namespace model.config;

/// <summary>The extra activity of the world screen.</summary>
[MessagePackObject]
public sealed class MetaMechanicModel : BaseModel
{
    [Key(0)] public int LevelToStart;
    [Key(1)] public ResourceGroup ResourceGroup;

    /// <summary>Levels to complete after its start before it can be used.</summary>
    [Key(2)] public int CompletedLevelsToUse;

    [Key(4)] public bool IsActive;
}
