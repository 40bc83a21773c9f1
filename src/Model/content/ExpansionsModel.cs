using MessagePack;
using model.config;

namespace model.content;

/// <summary>The groups of content that are downloaded as the player comes to need them.</summary>
[MessagePackObject]
public sealed class ExpansionsModel
{
    [Key(0)] public List<ExpansionModel> Expansions = [];
}

[MessagePackObject]
public sealed class ExpansionModel
{
    [Key(0)] public ResourceGroup ExpansionId;

    /// <summary>Loaded as soon as it is there.</summary>
    [Key(1)] public bool AutoLoadToMemory;

    /// <summary>The completed level that calls for it; below 0, it is called for when fewer levels than that are left.</summary>
    [Key(2)] public int LevelTrigger = 2;

    /// <summary>The completed level after which it is given up; 0 or less keeps it.</summary>
    [Key(3)] public int RemoveAfter = -1;
}
