using engine.scene;

namespace views.kit.effects;

/// <summary>Lets a backdrop follow the rise and fall of another element by a part of its way, as if it lay farther off.</summary>
public sealed class ParalaxScroll : Component
{
    [Bound] Node _scrollObject;

    /// <summary>The part of the way.</summary>
    [Bound] float _mul = 0.5f;

    float _startScrollObjectPos, _startObjectPos;

    protected override void OnCreate() => (_startScrollObjectPos, _startObjectPos) = (_scrollObject.LocalPosition.Y, Node.LocalPosition.Y);

    protected override void OnLateUpdate() =>
        Node.LocalPosition = Node.LocalPosition with { Y = _startObjectPos + (_scrollObject.LocalPosition.Y - _startScrollObjectPos) * _mul };
}
