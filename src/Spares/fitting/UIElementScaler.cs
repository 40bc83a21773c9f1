using engine.scene;

namespace spares.fitting;

/// <summary>Sets the width or the scale of its element depending on the shape of the screen.</summary>
public sealed class UIElementScaler : Component
{
    /// <summary>Widths or scales by the widest screen for which they are meant.</summary>
    [Bound] Dictionary<float, float> _maxAspectScales;

    [Bound] bool _basicScale;

    protected override void OnCreate()
    {
        if (ValuesByRatio.Choose(_maxAspectScales) is not { } value) return;
        if (_basicScale) Node.Scale = new(value);
        else Node.SizeDelta = Node.SizeDelta with { X = value };
    }
}
