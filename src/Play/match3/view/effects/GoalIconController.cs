using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>A picture with a shadow that flies to a goal, or from one cell to another.</summary>
public sealed class GoalIconController : Component
{
    [Bound] WorldSprite _renderer;
    [Bound] GameFieldShadowController _shadowController;

    /// <summary>A soft spot, stretched to the size of the picture.</summary>
    [Bound] Sprite _softShadow;
    [Bound] float _shadowSize = 1.3f;

    /// <summary>How many others have started from the same position.</summary>
    public int Companions { get; set; }

    /// <summary>The node that rotates with the picture; the shadow is its child.</summary>
    public Node TransformToRotate => _renderer.Node;

    public WorldSprite Shadow => _shadowController.ShadowIcon;

    public void SetSprite(Sprite? sprite, Sprite? shadow)
    {
        // Without its own picture it still has a shadow.
        _renderer.Sprite = sprite;
        _renderer.Alpha = sprite == null ? 0 : 1;
        Shadow.Sprite = shadow == null ? null : _softShadow;
        Shadow.Size = (shadow?.Size ?? Vector2.Zero) * _shadowSize;
    }

    /// <summary>Resets rotation and position before the icon is reused.</summary>
    public void Reset()
    {
        TransformToRotate.Angle = 0;
        var shadow = Shadow.Node;
        shadow.SetParent(TransformToRotate, keepWorldPlace: false);
        shadow.LocalPosition = Vector2.Zero;
        shadow.Angle = 0;
    }

    public void SetSortingOrder(int order) => _renderer.SortingOrder = order;
}
