using engine.scene;

namespace views.kit.fitting;

/// <summary>Puts its element where the shape of the screen wants it.</summary>
public sealed class UIElementPoser : Component
{
    /// <summary>How far to the right, by the widest screen it is meant for.</summary>
    [Bound] Dictionary<float, float> _maxAspectPoses;

    protected override void OnCreate()
    {
        if (ScreenSize.Choose(_maxAspectPoses) is { } x) Node.AnchoredPosition = Node.AnchoredPosition with { X = x };
    }
}
