using engine.scene;

namespace views.kit.effects;

/// <summary>Makes a background follow part of another element's vertical movement, as if it were further away.</summary>
public sealed class ParalaxScroll : Component
{
    [Bound] Node _scrollObject;

    /// <summary>The share of the movement.</summary>
    [Bound] float _mul = 0.5f;

    float _startScrollObjectPos, _startObjectPos;

    protected override void OnCreate() => (_startScrollObjectPos, _startObjectPos) = (_scrollObject.LocalPosition.Y, Node.LocalPosition.Y);

    protected override void OnLateUpdate() =>
        Node.LocalPosition = Node.LocalPosition with { Y = _startObjectPos + (_scrollObject.LocalPosition.Y - _startScrollObjectPos) * _mul };
}
