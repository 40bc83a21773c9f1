using engine.scene;

namespace world.buildings;

/// <summary>Gives a building's part other animations for each of its ways to idle.</summary>
public sealed class SkeletalAdditionalAnimations : Component
{
    /// <summary>The part keeps still and nobody waits for it.</summary>
    [field: Bound] public bool DisableAnimations { get; set; }

    [field: Bound] public AdditionalStateAnimationsNames[] AdditionalStateAnimationsNamesList { get; set; } = [];
}

public sealed class AdditionalStateAnimationsNames
{
    [Bound] public string Idle = "";

    /// <summary>The animation that is played once before the building comes to this rest.</summary>
    [Bound] public string Animation = "";
}
