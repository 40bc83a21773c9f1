using MessagePack;
using model.config;

namespace model.content;

/// <summary>Groups of content that are downloaded when the player needs them.</summary>
[MessagePackObject]
public sealed class ExpansionsModel
{
    [Key(0)] public List<ExpansionModel> Expansions = [];
}

[MessagePackObject]
public sealed class ExpansionModel
{
    [Key(0)] public ResourceGroup ExpansionId;

    /// <summary>Whether it is loaded as soon as it is downloaded.</summary>
    [Key(1)] public bool AutoLoadToMemory;

    /// <summary>The completed level from which it is needed. If negative, it is needed when fewer levels than this number are left.</summary>
    [Key(2)] public int LevelTrigger = 2;

    /// <summary>The completed level after which it is deleted; 0 or less to keep it.</summary>
    [Key(3)] public int RemoveAfter = -1;
}
