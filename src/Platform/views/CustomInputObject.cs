using engine.input;
using engine.scene;

namespace views;

/// <summary>Keeps an element, with all below it, within the player's reach while touch input is off.</summary>
public sealed class CustomInputObject : Component, IUnblocked
{
    [Bound] bool _allowDrag;

    public bool AllowDrag { get => _allowDrag; set => _allowDrag = value; }
}
