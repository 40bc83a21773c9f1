using engine.scene;

namespace world.buildings;

/// <summary>Marks a group of effects that does not belong to an animated part.</summary>
public sealed class BuildingComponentGroup : Component;

/// <summary>Marks objects that are hidden while a territory is masked.</summary>
public sealed class DisablingMesh : Component;
