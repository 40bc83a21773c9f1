/*
 * Turns the engine's pointer callbacks into C# events, so that code outside the element can
 * subscribe without being a component on it. Each callback hands its PointerEvent on unchanged and
 * unfiltered, so subscribers must check the button themselves. Without subscribers nothing
 * happens.
 */
using engine.input;
using engine.scene;

namespace views.kit.buttons;

/// <summary>Forwards pointer events of its element to components elsewhere.</summary>
public class PointEventsReceiver : Component, IPointerClick, IPointerHover, IPointerDown, IPointerUp
{
    public event Action<PointerEvent>? OnPointerClicked, OnPointerEntered, OnPointerExited, OnPointerDowned, OnPointerUpped;

    public void OnPointerClick(PointerEvent pointer) => OnPointerClicked?.Invoke(pointer);
    public void OnPointerEnter(PointerEvent pointer) => OnPointerEntered?.Invoke(pointer);
    public void OnPointerExit(PointerEvent pointer) => OnPointerExited?.Invoke(pointer);
    public void OnPointerDown(PointerEvent pointer) => OnPointerDowned?.Invoke(pointer);
    public void OnPointerUp(PointerEvent pointer) => OnPointerUpped?.Invoke(pointer);
}
