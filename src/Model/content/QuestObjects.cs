using MessagePack;
using model.user;

namespace model.content;

/// <summary>A building that a quest removes.</summary>
[MessagePackObject]
public sealed class HideObjectParams
{
    [Key(0)] public string ID = "";

    /// <summary>Whether it disappears without an animation.</summary>
    [Key(1)] public bool Force;
}

/// <summary>A building that changes its look after a quest.</summary>
[MessagePackObject]
public sealed class BuildingUpdateParams : BuildingAnimIndex
{
    [Key(2)] public int FramesDelay;
    [Key(3)] public bool PlayTransition;

    /// <summary>Whether the change is also shown while the player chooses a look.</summary>
    [Key(5)] public bool PreviewOnSelect;
}
