using engine.input;

namespace views.kit.buttons;

/// <summary>Also passes on drags of its element, which then no longer move what it lies in.</summary>
public sealed class IconInputEvents : PointEventsReceiver, IDragHandler
{
    public event Action<PointerEvent>? Drag;

    /// <summary>A drag that begins with a double click is none.</summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (pointer is { Button: 0, ClickCount: 1 }) Drag?.Invoke(pointer);
    }
}
