namespace views.kit.buttons;

/// <summary>A control that tells whoever decorates it how it looks to the player now.</summary>
public interface IUIEffect
{
    event Action? OnDisabled, OnHighlighted, OnNormal, OnPressed, OnSelected;
}
