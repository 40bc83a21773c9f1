using System.Numerics;
using engine.scene;

namespace engine.ui.layout;

/// <summary>What a node asks of the layout group it stands in. Without one it keeps its own size.</summary>
public sealed class LayoutItem : Component
{
    [Bound] bool _ignoresLayout;
    [Bound] Vector2 _min, _grow, _preferred = new(-1);

    /// <summary>The group does not place this node.</summary>
    public bool IgnoresLayout { get => _ignoresLayout; set => _ignoresLayout = value; }

    /// <summary>Where room is short the node shrinks, but not below this.</summary>
    public Vector2 Min { get => _min; set => _min = value; }

    /// <summary>The size while there is neither too much nor too little room; below 0 the content decides.</summary>
    public Vector2 Preferred { get => _preferred; set => _preferred = value; }

    /// <summary>The node's share of the room that is left over.</summary>
    public Vector2 Grow { get => _grow; set => _grow = value; }

    internal bool Controls(int axis) => _preferred[axis] >= 0 || _grow[axis] > 0 || _min[axis] > 0;
}
