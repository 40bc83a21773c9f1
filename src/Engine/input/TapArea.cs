using System.Numerics;
using engine.scene;

namespace engine.input;

/// <summary>Decides whether and where its node takes taps, even without a handler or slightly beyond its edges.</summary>
public sealed class TapArea : Component, IPointerHandler
{
    [Bound] bool _taps = true;
    [Bound] float _tapMargin;

    /// <summary>If off, the pointer finds only elements below the node or behind it.</summary>
    public bool TakesTaps { get => _taps; set => _taps = value; }

    /// <summary>How far the area reaches beyond the node's rectangle.</summary>
    public float Margin { get => _tapMargin; set => _tapMargin = value; }

    public bool Contains(Vector2 world) => _taps && Node.Contains(world, _tapMargin);
}
