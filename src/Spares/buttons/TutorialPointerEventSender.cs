using engine.input;
using engine.scene;
using engine.ui.controls;

namespace spares.buttons;

/// <summary>Presses a button when the player, or a tutorial for them, presses the element that stands for it.</summary>
public sealed class TutorialPointerEventSender : Component, IPointerDown, IPointerUp, IPointerClick
{
    [Bound] Selectable _selectable;

    public void OnPointerDown(PointerEvent pointer) => _selectable.OnPointerDown(pointer);
    public void OnPointerUp(PointerEvent pointer) => _selectable.OnPointerUp(pointer);
    public void OnPointerClick(PointerEvent pointer) => (_selectable as IPointerClick)?.OnPointerClick(pointer);
}
