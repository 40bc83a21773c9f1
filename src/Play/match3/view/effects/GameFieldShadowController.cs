using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>Holds the shadow of a flying object.</summary>
public sealed class GameFieldShadowController : Component
{
    [Bound] WorldSprite _shadowIcon;

    public WorldSprite ShadowIcon => _shadowIcon;
}
