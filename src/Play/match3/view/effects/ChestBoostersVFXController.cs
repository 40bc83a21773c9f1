using engine.scene;

namespace match3.view.effects;

/// <summary>Marks what is seen around the chest out of which boosters fly.</summary>
public sealed class ChestBoostersVFXController : Component;
