using engine.scene;

namespace world.buildings;

/// <summary>Gives a part of a building different animations for each of its idle states.</summary>
public sealed class SkeletalAdditionalAnimations : Component
{
    /// <summary>Whether the part does not move, and does not extend the building's animations.</summary>
    [field: Bound] public bool DisableAnimations { get; set; }

    [field: Bound] public AdditionalStateAnimationsNames[] AdditionalStateAnimationsNamesList { get; set; } = [];
}

public sealed class AdditionalStateAnimationsNames
{
    [Bound] public string Idle = "";

    /// <summary>Played once before the building reaches this idle state.</summary>
    [Bound] public string Animation = "";
}
