using engine.scene;

namespace match3.view.effects;

/// <summary>Marks the effects around the chest that releases boosters.</summary>
public sealed class ChestBoostersVFXController : Component;
