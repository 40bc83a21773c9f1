using engine.input;
using engine.scene;

namespace views;

/// <summary>Keeps an element and everything below it usable while touch input is blocked.</summary>
public sealed class CustomInputObject : Component, IUnblocked
{
    [Bound] bool _allowDrag;

    public bool AllowDrag { get => _allowDrag; set => _allowDrag = value; }
}
