namespace views.kit.buttons;

/// <summary>A control that reports changes of its visible state to decorating components.</summary>
public interface IUIEffect
{
    event Action? OnDisabled, OnHighlighted, OnNormal, OnPressed, OnSelected;
}
