using engine.scene;

namespace engine.ui;

/// <summary>Marks an element with a text that only the player may read. Scripts and bug reports leave it out.</summary>
public sealed class SecretText : Component;
