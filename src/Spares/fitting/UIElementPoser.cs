using engine.scene;

namespace spares.fitting;

/// <summary>Positions its element depending on the shape of the screen.</summary>
public sealed class UIElementPoser : Component
{
    /// <summary>Horizontal positions by the widest screen for which they are meant.</summary>
    [Bound] Dictionary<float, float> _maxAspectPoses;

    protected override void OnCreate()
    {
        if (ValuesByRatio.Choose(_maxAspectPoses) is { } x) Node.AnchoredPosition = Node.AnchoredPosition with { X = x };
    }
}
