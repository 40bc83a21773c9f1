using engine;
using engine.scene;

namespace spares.effects;

/// <summary>Detects which of the elements below another one touch its own.</summary>
public sealed class CollidersListener : Component
{
    [Bound] Node _others;

    public List<Node> CurrentTriggers { get; } = [];

    /// <summary>Raised when the first element touches it, or the last one no longer does.</summary>
    public event Action<bool>? Touched;

    protected override void OnLateUpdate()
    {
        bool wasTouched = CurrentTriggers.Count > 0;
        CurrentTriggers.Clear();
        var area = GetArea(Node);
        foreach (var other in _others.Children)
            if (other != Node && other.ActiveSelf && GetArea(other).Overlaps(area)) CurrentTriggers.Add(other);
        if (wasTouched != CurrentTriggers.Count > 0) Touched.Tell(!wasTouched);
    }

    static Rect GetArea(Node node) => Rect.Around([node.ToWorld(node.Rect.Min), node.ToWorld(node.Rect.Max)]);
}
