using System.Numerics;
using engine.scene;

namespace engine.input;

/// <summary>Decides whether and where its node takes taps: also without a handler, or a little beyond its edges.</summary>
public sealed class TapArea : Component, IPointerHandler
{
    [Bound] bool _takesTaps = true;
    [Bound] float _margin;

    /// <summary>When off, the pointer finds only what lies below the node or behind it.</summary>
    public bool TakesTaps { get => _takesTaps; set => _takesTaps = value; }

    /// <summary>How far the area reaches beyond the node's rectangle.</summary>
    public float Margin { get => _margin; set => _margin = value; }

    public bool Contains(Vector2 world) => _takesTaps && Node.Contains(world, _margin);
}
