using engine.input;

namespace engine.ui.controls;

public class Button : Selectable, IPointerClick
{
    /// <summary>Raised by the player's click; raise it to click from code.</summary>
    public Signal Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0 && IsActive && IsInteractable()) Clicked.Invoke();
    }
}
