using engine.input;
using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace spares.buttons;

/// <summary>Makes a larger area, such as a whole card, click the button on it.</summary>
public sealed class AutoClickButton : Component, IPointerClick
{
    [Bound] Button _button;

    /// <summary>Whether to click a disabled button, too, which can then explain why.</summary>
    [Bound] bool _withoutCheck;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (_withoutCheck ? CanvasGroup.AllowsInteraction(Node) : _button.IsActive && _button.IsInteractable()) _button.Clicked.Invoke();
    }
}
