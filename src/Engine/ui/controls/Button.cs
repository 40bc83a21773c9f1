using engine.input;

namespace engine.ui.controls;

public class Button : Selectable, IPointerClick
{
    /// <summary>Raised when the player clicks. Code may raise it, too.</summary>
    public Signal Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0 && IsActive && IsInteractable()) Clicked.Invoke();
    }
}
