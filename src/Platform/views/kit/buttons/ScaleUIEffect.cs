using System.Numerics;
using engine.scene;
using engine.tweens;

namespace views.kit.buttons;

/// <summary>Gives a control a push whenever it is pressed.</summary>
public sealed class ScaleUIEffect : Component
{
    [Bound] float _effectDuration = 0.2f;

    /// <summary>Below 0 it shrinks first.</summary>
    [Bound] float _scaleFactor = -0.15f;

    /// <summary>What moves; unless given, the whole control.</summary>
    [Bound] Node? _rect;

    Tween? _punch;

    protected override void OnCreate()
    {
        _rect ??= Node;
        Node.Require<IUIEffect>().OnPressed += () =>
        {
            // From its rest, however fast presses follow each other.
            _punch?.Kill(complete: true);
            _punch = _rect.PunchScale(new Vector2(_scaleFactor), _effectDuration);
        };
    }
}
