using System.Numerics;
using engine.scene;
using engine.tweens;
using views.kit.buttons;

namespace spares.buttons;

/// <summary>Makes a control jump slightly whenever it is pressed.</summary>
public sealed class ScaleUIEffect : Component
{
    [Bound] float _effectDuration = 0.2f;

    /// <summary>A negative value shrinks it first.</summary>
    [Bound] float _scaleFactor = -0.15f;

    /// <summary>The element that moves; by default the whole control.</summary>
    [Bound] Node? _rect;

    Tween? _punch;

    protected override void OnCreate()
    {
        _rect ??= Node;
        Node.Require<IUIEffect>().OnPressed += () =>
        {
            // Starts from the resting state, even if presses follow each other quickly.
            _punch?.Kill(complete: true);
            _punch = _rect.PunchScale(new Vector2(_scaleFactor), _effectDuration);
        };
    }
}
