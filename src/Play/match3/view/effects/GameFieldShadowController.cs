using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>Knows the shadow of something that flies.</summary>
public sealed class GameFieldShadowController : Component
{
    [Bound] WorldSprite _shadowIcon;

    public WorldSprite ShadowIcon => _shadowIcon;
}
