using engine.draw;
using engine.scene;

namespace views.kit.effects;

/// <summary>Holds the streak that an effect leaves behind it, for those who change its look.</summary>
public sealed class TrailController : Component
{
    [field: Bound] public Trail Trail { get; private set; }
}
