using System.Numerics;
using engine.scene;

namespace views.kit.fitting;

/// <summary>What happens to an element on screens of these shapes. Without a scale and an offset it is hidden.</summary>
public sealed class RatioViewFilterData
{
    [Bound] float _minRemoveRatio = 0.1f, _maxRemoveRatio = 5;
    [Bound] Vector2 _scale, _anchorOffset;
    [Bound] Node? _viewElement;

    public float MinRemoveRatio => _minRemoveRatio;
    public float MaxRemoveRatio => _maxRemoveRatio;
    public Vector2 Scale => _scale;
    public Vector2 AnchorOffset => _anchorOffset;
    public Node? Element => _viewElement;
}
