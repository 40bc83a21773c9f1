using MessagePack;

namespace model.config;

/// <summary>Running tests that compare variants. Each test changes some configurations for a share of the players.</summary>
[MessagePackObject]
public sealed class ABTestModel
{
    [Key(0)] public List<ABTestGroupModel> activeTests = [];
}

[MessagePackObject]
public sealed class ABTestGroupModel
{
    /// <summary>Index of the byte in the player's identifier that determines the variant.</summary>
    [Key(0)] public int slot;

    /// <summary>Configurations that only this test changes.</summary>
    [Key(1)] public List<CONFIG> configs = [];

    /// <summary>Suffixes of the configurations' names. One more share of the players gets the names without a suffix.</summary>
    [Key(2)] public List<string> branches = [];
}
