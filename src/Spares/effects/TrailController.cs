using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Gives access to the streak behind an object.</summary>
public sealed class TrailController : Component
{
    [field: Bound] public Trail Trail { get; private set; } = null!;
}
