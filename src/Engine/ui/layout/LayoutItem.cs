using System.Numerics;
using engine.scene;

namespace engine.ui.layout;

/// <summary>The requirements of a node in a layout group. Without it, the node keeps its own size.</summary>
public sealed class LayoutItem : Component
{
    [Bound] bool _ignoresLayout;
    [Bound] Vector2 _min, _grow, _preferred = new(-1);

    /// <summary>Whether the group leaves this node alone.</summary>
    public bool IgnoresLayout { get => _ignoresLayout; set => _ignoresLayout = value; }

    /// <summary>Minimum size when space is short.</summary>
    public Vector2 Min { get => _min; set => _min = value; }

    /// <summary>Normal size; below 0 the content determines it.</summary>
    public Vector2 Preferred { get => _preferred; set => _preferred = value; }

    /// <summary>The node's share of any remaining space.</summary>
    public Vector2 Grow { get => _grow; set => _grow = value; }

    internal bool Controls(int axis) => _preferred[axis] >= 0 || _grow[axis] > 0 || _min[axis] > 0;
}
