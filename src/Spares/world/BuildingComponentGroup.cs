using engine.animation.elements;
using engine.scene;

namespace spares.world;

/// <summary>Lets the effects below its node follow the building, although they do not belong to an animated part.</summary>
public sealed class BuildingComponentGroup : Component
{
    /// <summary>Even without animations, a player makes its node a part of the building.</summary>
    protected override void OnCreate() => Node.GetOrAdd<ClipPlayer>();
}
