using engine.scene;

namespace views.kit.fitting;

/// <summary>Makes its element as wide as the shape of the screen wants it, or as large.</summary>
public sealed class UIElementScaler : Component
{
    /// <summary>The width, or the scale, by the widest screen it is meant for.</summary>
    [Bound] Dictionary<float, float> _maxAspectScales;

    [Bound] bool _basicScale;

    protected override void OnCreate()
    {
        if (ScreenSize.Choose(_maxAspectScales) is not { } value) return;
        if (_basicScale) Node.Scale = new(value);
        else Node.SizeDelta = Node.SizeDelta with { X = value };
    }
}
