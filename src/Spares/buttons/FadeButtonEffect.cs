using engine.scene;
using views.kit.buttons;

namespace spares.buttons;

/// <summary>Makes a control slightly smaller in all states except the normal one.</summary>
public sealed class FadeButtonEffect : Component
{
    const float Smaller = 0.95f;

    protected override void OnCreate()
    {
        var control = Node.Require<IUIEffect>();
        var rest = Node.Scale;
        control.OnNormal += () => Node.Scale = rest;
        control.OnDisabled += Shrink;
        control.OnHighlighted += Shrink;
        control.OnPressed += Shrink;
        control.OnSelected += Shrink;

        void Shrink() => Node.Scale = rest * Smaller;
    }
}
