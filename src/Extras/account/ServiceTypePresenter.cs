/*
 * Sets the sprite of its own node's Image; a type without an entry in _pictures throws.
 */
using engine.draw;
using engine.scene;
using model.config;

namespace account;

/// <summary>The picture of an account.</summary>
public sealed class ServiceTypePresenter : Component
{
    [Bound] Dictionary<ServiceType, Sprite> _pictures;

    public void ChangeService(ServiceType type) => Node.Require<Image>().Sprite = _pictures[type];
}
