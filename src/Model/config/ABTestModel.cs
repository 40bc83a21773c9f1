using MessagePack;

namespace model.config;

/// <summary>The running tests, each of which varies some configurations for part of the players.</summary>
[MessagePackObject]
public sealed class ABTestModel
{
    [Key(0)] public List<ABTestGroupModel> activeTests = [];
}

[MessagePackObject]
public sealed class ABTestGroupModel
{
    /// <summary>The byte of the player's identifier that decides.</summary>
    [Key(0)] public int slot;

    /// <summary>Varied by this test alone.</summary>
    [Key(1)] public List<CONFIG> configs = [];

    /// <summary>What is appended to the names of the configurations; one more share of the players has nothing appended.</summary>
    [Key(2)] public List<string> branches = [];
}
