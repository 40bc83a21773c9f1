namespace engine.input;

/// <summary>
/// A component that hears of the pointer. What it hears goes to the nearest handler upwards from the element under the
/// pointer. Its node's rectangle takes taps, unless a <see cref="TapArea"/> says otherwise.
/// </summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Hears the release of every press that this element took, wherever it happens.</summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Hears of presses that were released on the same element.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Hears when the pointer comes over this element or one below it, and when it leaves them all.</summary>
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

/// <summary>Hears when something that is dragged is let go over this element.</summary>
public interface IDropHandler : IPointerHandler
{
    void OnDrop(PointerEvent pointer);
}

public interface IWheelHandler : IPointerHandler
{
    void OnWheel(PointerEvent pointer);
}

/// <summary>An element that a press selects: it then gets the keyboard.</summary>
public interface ISelectHandler
{
    bool CanBeSelected => true;
    void OnSelect() { }
    void OnDeselect() { }

    /// <summary>A key or text that was typed while this element is selected.</summary>
    void OnKey(InputEvent typed) { }
}

/// <summary>Marks elements that hear of the pointer, with all that lies below them, also while it is blocked.</summary>
public interface IUnblocked
{
    /// <summary>They hear of drags too.</summary>
    bool AllowDrag { get; }
}
