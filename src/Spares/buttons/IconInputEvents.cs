using engine.input;
using views.kit.buttons;

namespace spares.buttons;

/// <summary>Also forwards drags of its element, which then no longer move the surrounding view.</summary>
public sealed class IconInputEvents : PointEventsReceiver, IDragHandler
{
    public event Action<PointerEvent>? Drag;

    /// <summary>A drag that starts with a double click is ignored.</summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (pointer is { Button: 0, ClickCount: 1 }) Drag?.Invoke(pointer);
    }
}
