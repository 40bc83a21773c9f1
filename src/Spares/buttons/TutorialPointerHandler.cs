using System.Numerics;
using engine.input;
using engine.scene;
using engine.tweens;

namespace spares.buttons;

/// <summary>
/// Marks an element that a tutorial has lifted out of its window. Receives the pointer events from the tutorial, presses the controls on the element,
/// and can return a dragged element to its place.
/// </summary>
public sealed class TutorialPointerHandler : Component
{
    const float ReturnTime = 0.5f;

    Vector2? _startPos;
    bool _inMove, _resetable;

    /// <summary>Sets whether the element returns to its place when released.</summary>
    public void EnableResetable(bool enable) => _resetable = enable;

    /// <summary>Returns the element to where it was first pressed.</summary>
    public void ResetPosition()
    {
        if (_startPos is not { } place) return;
        _inMove = true;
        Node.TweenWorld(place, ReturnTime).OnKill(() => _inMove = false);
    }

    public void TutorialPointerDown(PointerEvent pointer)
    {
        if (_inMove) return;
        _startPos ??= Node.Position;
        foreach (var control in Node.Components.OfType<IPointerDown>().ToArray()) control.OnPointerDown(pointer);
    }

    public void TutorialPointerUp(PointerEvent pointer)
    {
        if (_inMove) return;
        foreach (var control in Node.Components.OfType<IPointerUp>().ToArray()) control.OnPointerUp(pointer);
        if (_resetable) ResetPosition();
    }

    public void TutorialPointerClick(PointerEvent pointer)
    {
        foreach (var control in Node.Components.OfType<IPointerClick>().ToArray()) control.OnPointerClick(pointer);
    }
}
