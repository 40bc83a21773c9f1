using System.Numerics;
using engine.draw;
using engine.input;
using engine.scene;

namespace engine.ui.controls;

public enum SelectableState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>
/// A control that the player can press. Each state can have its own sprite and raises an event. Canvas groups above it can disable it without
/// changing its look: a locked window does not turn grey.
/// </summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerHover, ISelectHandler
{
    [Bound] bool _interactable = true;
    [Bound] Image? _stateImage;
    [Bound] Node? _face;
    [Bound] float _sink = 8;
    [Bound] Sprite? _highlightedSprite, _pressedSprite, _selectedSprite, _disabledSprite;
    bool _isPressed, _isHovered, _isSelected, _isSunk;

    public event Action? OnNormal, OnHighlighted, OnPressed, OnSelected, OnDisabled;

    public SelectableState State { get; private set; }

    /// <summary>The control's own switch.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            Refresh();
        }
    }

    /// <summary>The picture that changes with the state. By default, the one on the same node.</summary>
    public Image? Image
    {
        get => _stateImage ?? Node.Get<Image>();
        set => _stateImage = value;
    }

    /// <summary>The part that sinks while the control is pressed.</summary>
    public Node? Face => _face;

    public Sprite? HighlightedSprite { get => _highlightedSprite; set => Show(ref _highlightedSprite, value); }
    public Sprite? PressedSprite { get => _pressedSprite; set => Show(ref _pressedSprite, value); }
    public Sprite? SelectedSprite { get => _selectedSprite; set => Show(ref _selectedSprite, value); }
    public Sprite? DisabledSprite { get => _disabledSprite; set => Show(ref _disabledSprite, value); }

    bool ISelectHandler.CanBeSelected => IsInteractable();

    /// <summary>Whether the control reacts, considering its own switch and the canvas groups above it.</summary>
    public virtual bool IsInteractable() => _interactable && CanvasGroup.AllowsInteraction(Node);

    /// <summary>Code can also call this, to press the control as a player would.</summary>
    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !IsInteractable()) return;
        _isPressed = _isHovered = true;
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        _isPressed = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        _isHovered = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        _isHovered = false;
        Refresh();
    }

    public virtual void OnSelect()
    {
        _isSelected = true;
        Refresh();
    }

    public virtual void OnDeselect()
    {
        _isSelected = false;
        Refresh();
    }

    public virtual void OnKey(InputEvent typed) { }

    protected internal override void OnEnable() => ChangeState(FindState(), instant: true);

    protected internal override void OnDisable() => _isPressed = _isHovered = _isSelected = false;

    /// <summary>Shows a new state and raises its event; without a transition if the control has only just appeared.</summary>
    protected virtual void ChangeState(SelectableState state, bool instant)
    {
        State = state;
        ShowSprite();
        Sink(state == SelectableState.Pressed);
        (state switch
        {
            SelectableState.Highlighted => OnHighlighted,
            SelectableState.Pressed => OnPressed,
            SelectableState.Selected => OnSelected,
            SelectableState.Disabled => OnDisabled,
            _ => OnNormal,
        })?.Invoke();
    }

    void Refresh()
    {
        if (IsActive && FindState() is var state && state != State) ChangeState(state, instant: false);
    }

    SelectableState FindState() =>
        !_interactable ? SelectableState.Disabled
        : _isPressed && _isHovered ? SelectableState.Pressed
        : _isSelected ? SelectableState.Selected
        : _isHovered ? SelectableState.Highlighted
        : SelectableState.Normal;

    void Sink(bool isPressed)
    {
        if (_face == null || _isSunk == isPressed) return;
        _isSunk = isPressed;
        _face.AnchoredPosition += new Vector2(0, isPressed ? -_sink : _sink);
    }

    void Show(ref Sprite? field, Sprite? sprite)
    {
        field = sprite;
        ShowSprite();
    }

    void ShowSprite()
    {
        if (Image is not { } image) return;
        image.OverrideSprite = State switch
        {
            SelectableState.Highlighted => _highlightedSprite,
            SelectableState.Pressed => _pressedSprite,
            SelectableState.Selected => _selectedSprite ?? (_isHovered ? _highlightedSprite : null),
            SelectableState.Disabled => _disabledSprite,
            _ => null,
        };
    }
}
