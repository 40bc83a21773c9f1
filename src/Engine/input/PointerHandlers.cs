namespace engine.input;

/// <summary>
/// A component that receives pointer events. They go to the nearest handler upwards from the element under the pointer. Its node's rectangle takes
/// taps, unless a <see cref="TapArea"/> changes that.
/// </summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Receives the release of every press on this element, wherever the pointer is by then.</summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Receives presses that were released on the same element.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Is notified when the pointer enters or leaves this element, including everything below it.</summary>
public interface IPointerHover : IPointerHandler
{
    void OnPointerEnter(PointerEvent pointer);
    void OnPointerExit(PointerEvent pointer);
}

public interface IDragHandler : IPointerHandler
{
    /// <summary>A press that may become a drag.</summary>
    void OnDragExpected(PointerEvent pointer) { }

    void OnBeginDrag(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer) { }
}

public interface IWheelHandler : IPointerHandler
{
    void OnWheel(PointerEvent pointer);
}

/// <summary>An element that is selected by a press and then receives keys.</summary>
public interface ISelectHandler
{
    bool CanBeSelected => true;
    void OnSelect() { }
    void OnDeselect() { }

    /// <summary>A key or text that was typed while this element was selected.</summary>
    void OnKey(InputEvent typed) { }
}

/// <summary>Marks elements that receive pointer events even while input is blocked, including everything below them.</summary>
public interface IUnblocked
{
    /// <summary>Whether they also receive drags.</summary>
    bool AllowDrag { get; }
}
