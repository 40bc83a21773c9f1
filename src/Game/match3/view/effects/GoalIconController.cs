using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>A picture with a shadow that flies to a goal, or from one cell to another.</summary>
public sealed class GoalIconController : Component
{
    [Bound] WorldSprite _renderer;
    [Bound] GameFieldShadowController _shadowController;

    /// <summary>What turns when the picture turns; the shadow hangs on it.</summary>
    public Node TransformToRotate => _renderer.Node;

    public WorldSprite Shadow => _shadowController.ShadowIcon;

    public void SetSprite(Sprite? sprite, Sprite? shadow)
    {
        // Without a picture of its own it still casts a shadow.
        _renderer.Sprite = sprite;
        _renderer.Alpha = sprite == null ? 0 : 1;
        Shadow.Sprite = shadow;
    }

    public void SetSortingOrder(int order) => _renderer.SortingOrder = order;
}
